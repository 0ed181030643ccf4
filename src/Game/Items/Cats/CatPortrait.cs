using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A cat in a frame, on one of a few pale grounds.</summary>
public sealed class CatPortrait : Component
{
    private const float c_largeWindow = 200;

    /// <summary>The parts of a cat's sheet, measured from its middle, that fill a frame.</summary>
    private static readonly Rect s_head = new(-273, -191, 546, 546);
    private static readonly Rect s_cat = new(-326, -241, 652, 652);

    private static readonly Colour[] s_grounds =
    [
        Colour.Html("#FFE8B7"), Colour.Html("#DFD5FF"), Colour.Html("#FFD6E0"), Colour.Html("#C8ECFB"), Colour.Html("#D3F1C6")
    ];

    private GradientEffect? m_ground;
    private ClipPlayer? m_player;
    private ImageContentFitter? m_fitter;

    public CatVisualSetupUI Cat { get; private set; } = null!;

    /// <summary>Grounds take turns, so that neighbours in a list differ.</summary>
    public int Ground
    {
        set => m_ground!.From = s_grounds[value % s_grounds.Length];
    }

    public static CatPortrait Add(SceneObject parent, float x, float y, float size)
    {
        var window = Kit.Portrait(parent, x, y, size, Colour.White);
        var frame = window.Parent!;
        var portrait = frame.Add<CatPortrait>();
        portrait.m_ground = frame.Find("Ground")!.Add<GradientEffect>();
        portrait.Ground = 0;
        portrait.Cat = CatVisualSetupUI.Create("Cat", window);
        portrait.Cat.Get<CatDrawing>()!.HidesTail = true;
        portrait.Cat.Rect.Size = CatSkeleton.s_sheet;
        portrait.m_fitter = portrait.Cat.Object.Add<ImageContentFitter>();
        portrait.m_fitter.ContentFitMode = ImageContentFitter.FitMode.BestFit;
        portrait.m_player = portrait.Cat.Object.Add<ClipPlayer>();
        portrait.m_player.AddClips(CatMovements.Clips.All);
        portrait.Sit();
        return portrait;
    }

    /// <summary>Shows the cat of a generator in its clothes.</summary>
    public void Show(BaseGenerator generator)
    {
        Cat.ShowDressed(generator);
        Ground = generator.Definition.Index;
        Sit();
    }

    /// <summary>Shows a cat whose look and clothes the caller sets.</summary>
    public void Show(Action<CatVisualSetupUI> dress, int ground)
    {
        dress(Cat);
        Ground = ground;
        Sit();
    }

    /// <summary>Plays one of the cat's movements, such as <see cref="CatClips.Cheer"/>.</summary>
    public void Play(string clip) => m_player!.Play(clip);

    /// <summary>Plays one clip over and over.</summary>
    public void Pose(string clip)
    {
        m_player!.RestClip = clip;
        m_player.Play(clip);
    }

    /// <summary>Has the cat breathe and blink from now on.</summary>
    public void Live()
    {
        m_player!.RestClip = CatClips.Idle;
        m_player.Play(CatClips.Idle);
        m_player.Play(CatClips.Blink, layer: 1);
    }

    /// <summary>The head fills a small frame, unless it needs room for a hat; a large one shows more of the cat.</summary>
    private void Sit()
    {
        var window = Cat.Object.Parent!.Rect.Size.X;
        var isClose = window < c_largeWindow && !Cat.Get<CatItemsUI>()!.IsItemTypeEquipped(ItemType.Type1);
        m_fitter!.ContentRect = isClose ? s_head : s_cat;
    }
}
