using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

/// <summary>Cats before a camera, off screen. A unit of the world is a hundred pixels; 0, 0 is the middle.</summary>
internal sealed class CatStudio : IDisposable
{
    private static readonly string s_content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly SdlWindow m_window;
    private readonly ManualClock m_clock = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));

    public CatStudio(int width = 540, int height = 960)
    {
        m_window = new SdlWindow(new WindowOptions { IsOffScreen = true, Width = width, Height = height });
        Stage = new Stage(m_clock, new Random(1)) { Art = new ArtLibrary(Path.Combine(s_content, "art")) };
        new SceneObject("camera").Add<SceneCamera>().Size = 9.6f;
    }

    public static CatStyleDatabases Styles { get; } = DefinitionManager.Load<CatStyleDatabases>(Path.Combine(s_content, "data"));

    public static ItemVisualDatabase Clothes { get; } = DefinitionManager.Load<ItemVisualDatabase>(Path.Combine(s_content, "data"));

    public static CatClips Clips { get; } = CatClips.Load(Path.Combine(s_content, "art", "poses.json"));

    public Stage Stage { get; }

    public static IEnumerable<WornItem> Outfit(string family) => Clothes.ItemVisuals
        .Where(item => item.ID.StartsWith($"{family}_", StringComparison.Ordinal))
        .Select(item => new WornItem(item, item.Type));

    public static CatDrawing Seat(CatStyle style, Vector2 place, float size = 1)
    {
        var cat = new SceneObject(style.ID ?? "cat");
        cat.Transform.LocalPosition = place;
        cat.Transform.LocalScale = new Vector2(size);
        var drawing = cat.Add<CatDrawing>();
        drawing.Style = style;
        return drawing;
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            m_clock.Advance(1 / 30.0);
            Stage.Step();
        }
    }

    public Picture Photograph()
    {
        Step();
        m_window.Renderer.Draw(Stage.Display.Picture, m_window.Fit, Colour.Html("#FFE3C0"), Colour.Black);
        m_window.Present();
        return m_window.Renderer.Capture(0, 0, m_window.Fit.Width, m_window.Fit.Height);
    }

    public void Dispose()
    {
        Stage.Dispose();
        m_window.Dispose();
    }
}
