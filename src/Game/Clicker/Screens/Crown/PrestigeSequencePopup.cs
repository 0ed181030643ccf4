using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The coronation itself: a crown sinks onto the player's cat in golden light, and the screen turns white.</summary>
public sealed class PrestigeSequencePopup : NestedPopup
{
    private const float c_sinkSeconds = 1.5f;
    private const float c_flashSeconds = 0.45f;
    private const float c_crownFrom = 150;
    private const float c_crownTo = 545;

    /// <summary>Where the crown sits on the cat, in the coordinates of its drawing.</summary>
    private static readonly Vector2 s_seat = new(300, 4);

    private CatVisualSetupUI m_cat = null!;
    private Image m_crown = null!;
    private Image m_flash = null!;
    private ParticleSystem m_confetti = null!;
    private bool m_isCrowned;

    public static PrestigeSequencePopup Create(SceneObject canvas)
    {
        var root = Kit.Fill(canvas, "Coronation");
        root.SetActive(false);
        var popup = CreateFor<PrestigeSequencePopup>(root);
        Kit.Veil(root, 0.88f);
        Kit.Rays(root, 540, 800, 1900, ColourManager.GetYellows(2) with { A = 0.55f });
        Kit.Glow(root, 0, 260, 1080, 1080);
        popup.m_cat = ScreenCats.Seat(root, 540, 1260, 640, CatClips.Laugh);
        popup.m_crown = Kit.Icon(root, 540, c_crownFrom, 330, "tab_icon_prestige");
        popup.m_confetti = Sprays.Add(root, "Confetti", Sprays.Shower(root.Stage.Art));
        popup.m_confetti.Rect.PlaceFromTop(540, 700, 0, 0);
        popup.m_flash = Kit.Fill(root, "Flash").Add<Image>();
        return popup;
    }

    /// <summary>The back key does nothing during the sequence.</summary>
    public override bool BackButtonPressed() => true;

    protected override void RefreshScreen()
    {
        m_cat.ShowDressed(null);
        m_cat.Get<CatItemsUI>()!.UnequipItemType(ItemType.Type1);
        m_isCrowned = false;
        m_flash.Colour = Colour.Clear;
        m_confetti.Object.SetActive(false);
        Stage.Motions.Play(m_crown, c_sinkSeconds, Sink, Easing.InOutSine).Then(Crown);
    }

    protected override void OnUpdate()
    {
        if (!m_isCrowned)
            return;
        var cat = m_cat.Get<CatDrawing>()!;
        var (place, beside) = (cat.PlaceOnHead(s_seat), cat.PlaceOnHead(s_seat + new Vector2(100, 0)));
        var turn = MathF.Atan2(beside.Y - place.Y, beside.X - place.X) * (180 / MathF.PI);
        var crown = m_crown.Transform;
        crown.Position = place;
        crown.LocalRotation = m_crown.Object.Parent!.Transform.ToWorld.GetDeterminant() < 0 ? -turn : turn;
    }

    private void Sink(float way)
    {
        m_crown.Rect.AnchoredPosition = new Vector2(540, -float.Lerp(c_crownFrom, c_crownTo, way));
        m_crown.Transform.LocalRotation = 7 * MathF.Sin(way * MathF.PI * 3) * (1 - way);
    }

    private void Crown()
    {
        m_isCrowned = true;
        m_confetti.Object.SetActive(true);
        m_cat.Get<ClipPlayer>()!.Play(CatClips.Cheer2);
        Stage.Motions.Play(m_flash, c_flashSeconds, way => m_flash.Colour = Colour.White with { A = 0.9f * (1 - way) });
    }
}
