using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Benchmarks;

/// <summary>A full table, off screen: everything on it moves in every frame.</summary>
internal sealed class Crowd : IDisposable
{
    private const int c_glyphsALabel = 50;

    private static readonly string s_content = Path.Combine(AppContext.BaseDirectory, "content");
    private static readonly string[] s_families = ["berry", "sailor", "baker", "bee", "frog", "cowboy", "wizard", "dino"];

    private readonly SdlWindow m_window = new(new WindowOptions { IsOffScreen = true });
    private readonly ManualClock m_clock = new(DateTime.UnixEpoch);
    private readonly Stage m_stage;

    public Crowd(int cats, int particles, int glyphs)
    {
        m_stage = new Stage(m_clock, new Random(1))
        {
            Art = new ArtLibrary(Path.Combine(s_content, "art"), scale: m_window.Fit.Scale)
        };
        new SceneObject("camera").Add<SceneCamera>().Size = 9.6f;
        SeatCats(cats);
        if (particles > 0)
            Throw(particles);
        if (glyphs > 0)
            Write(glyphs);
    }

    /// <summary>Moves everything by a frame; the picture is ready to be drawn.</summary>
    public void Step()
    {
        m_clock.Advance(1 / 30.0);
        m_stage.Step();
    }

    public void Draw()
    {
        m_window.Renderer.Draw(m_stage.Display.Picture, m_window.Fit, Colour.White, Colour.Black);
        m_window.Renderer.Finish();
        m_window.Present();
    }

    public void Dispose()
    {
        m_stage.Dispose();
        m_window.Dispose();
    }

    private static void SeatCats(int count)
    {
        var tables = Path.Combine(s_content, "data");
        var styles = DefinitionManager.Load<CatStyleDatabases>(tables).IdleCatStyles;
        var clothes = DefinitionManager.Load<ItemVisualDatabase>(tables);
        for (var i = 0; i < count; i++)
        {
            var cat = new SceneObject("cat");
            cat.Transform.LocalPosition = new Vector2(i % 9 - 4, i / 9 * 2 - 5);
            cat.Transform.LocalScale = new Vector2(0.35f);
            cat.Add<CatDrawing>().Style = styles[i % styles.Count];
            var items = cat.Add<CatItems>();
            items.VisualDatabase = clothes;
            foreach (var piece in (ReadOnlySpan<string>)["hat", "glasses", "top", "spoon"])
                items.EquipItemVisual(clothes.GetVisualByID($"{s_families[i % s_families.Length]}_{piece}"));
            var player = cat.Add<ClipPlayer>();
            player.AddClips(CatMovements.Clips.All);
            player.Play(CatClips.Idle);
            player.Play(CatClips.Blink, layer: 1);
            player.Seek(i * 0.1f);
            player.Seek(i * 0.4f, layer: 1);
        }
    }

    private void Throw(int count)
    {
        var confetti = new SceneObject("confetti").Add<ParticleSystem>();
        confetti.Effect = new ParticleEffect
        {
            Sprites = [m_stage.Art.Get("fx/confetti"), m_stage.Art.Get("fx/star")],
            Burst = count,
            Life = 3600,
            Area = new Vector2(1000, 1800),
            Spin = (-90, 90),
            Size = 0.4f
        };
    }

    private void Write(int count)
    {
        var font = new Font(Path.Combine(s_content, "fonts", "Fredoka-Bold.ttf")) { Scale = m_window.Fit.Scale };
        var canvas = new SceneObject("canvas", null, hasArea: true);
        canvas.Add<Canvas>();
        for (var i = 0; i < count / c_glyphsALabel; i++)
        {
            var label = new SceneObject("label", canvas).Add<SmartText>();
            label.Rect.Size = new Vector2(1000, 32);
            label.Rect.AnchoredPosition = new Vector2(0, i * 30 - 900);
            label.Font = font;
            label.FontSize = 26;
            label.Text = new string((char)('a' + i % 26), c_glyphsALabel);
        }
    }
}
