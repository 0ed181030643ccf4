using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>A cat in a frame, on one of a few pale grounds.</summary>
public sealed class CatPortrait : Component
{
    private const float c_largeWindow = 200;

    /// <summary>How far down its sheet a cat has its eyes.</summary>
    private const float c_eyes = 0.407f;

    private static readonly Colour[] s_grounds =
    [
        Colour.Html("#FFE8B7"), Colour.Html("#DFD5FF"), Colour.Html("#FFD6E0"), Colour.Html("#C8ECFB"), Colour.Html("#D3F1C6")
    ];

    private GradientEffect? m_ground;
    private ClipPlayer? m_player;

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

    /// <summary>Plays one of the cat's movements, such as <see cref="CatClips.Cheer"/>.</summary>
    public void Play(string clip) => m_player!.Play(clip);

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
        var width = window * (isClose ? 1.1f : 0.92f);
        var height = width * 7 / 6;
        Cat.Rect.PlaceFromTop((window - width) / 2, 0.53f * window - c_eyes * height, width, height);
    }
}
