using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Social;

/// <summary>The player's cat with the can, among plants that grew well, over the pots.</summary>
internal sealed class GardenStage : Component
{
    private const float c_pourSeconds = 0.9f;
    private const float c_pourDegrees = 32;
    private const float c_restDegrees = -10;

    /// <summary>What stands around, with the middle and the size of each.</summary>
    private static readonly (string Plant, float X, float Y, float Size)[] s_pots =
        [("honey_sunflower", 96, 560, 260), ("lemon_tree", 234, 520, 220), ("berry_bush", 1000, 548, 240), ("catnip_sprout", 812, 578, 220)];

    private CatVisualSetupUI m_cat = null!;
    private SceneObject m_can = null!;
    private ParticleSystem m_drops = null!;

    public static GardenStage Create(SceneObject parent)
    {
        var area = Kit.Area(parent, 0, 0, Canvas.Width, 830, "GardenStage");
        var stage = area.Add<GardenStage>();
        foreach (var (plant, x, y, size) in s_pots)
            Kit.Picture(area, x - size / 2, y - size / 2, size, size, $"ui/pot_big_3_{plant}");
        var can = Kit.Area(area, 664 - 115, 462 - 115, 230, 230, "Can");
        Kit.KeepFacing(can);
        var picture = Kit.Icon(can, 115, 115, 230, "icon_water").Transform;
        picture.LocalScale *= new Vector2(-1, 1);
        can.Rect.Pivot = new Vector2(0.5f);
        stage.m_can = can;
        can.Transform.LocalRotation = c_restDegrees;
        stage.m_cat = ScreenCats.Seat(area, 430, 662, 440 * ScreenCats.WidthOfHeight);
        stage.m_cat.Get<ClipPlayer>()!.Play(CatClips.Blink, layer: 1);
        stage.m_drops = Sprays.Add(area, "Drops", WaterDrops.Create(area.Stage.Art));
        stage.m_drops.Rect.PlaceFromTop(780, 470, 0, 0);

        for (var i = 0; i < 4; i++)
            Kit.CurrencyCounter(area, 24 + 162 * i, 112, 150, 68, CurrencyType.SeedType1 + i);
        return stage;
    }

    public void Pour()
    {
        AudioManager.PlayOneShot("ui/press");
        m_cat.Get<ClipPlayer>()!.Play(CatClips.Joy);
        m_drops.Object.SetActive(false);
        m_drops.Object.SetActive(true);
        Stage.Motions.Play(m_can, c_pourSeconds, way =>
            m_can.Transform.LocalRotation = c_restDegrees - c_pourDegrees * MathF.Sin(way * MathF.PI), Easing.Linear);
    }

    public void Cheer() => m_cat.Get<ClipPlayer>()!.Play(CatClips.Cheer);

    protected override void OnEnable() => ClubCats.DressOwn(m_cat);
}
