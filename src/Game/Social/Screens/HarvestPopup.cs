using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>Celebrates what a pot has brought, and then the piece that hung in it.</summary>
internal sealed class HarvestPopup : NestedPopup
{
    private const float c_plantSize = 860;

    private Celebration m_celebration = null!;
    private CatVisualSetupUI m_cat = null!;
    private Image m_plant = null!;
    private PrizeBurst m_prizes = null!;
    private ProgressionRewardCelebrationPopup m_piece = null!;
    private Harvest m_harvest = null!;

    public static HarvestPopup Create(SceneObject canvas)
    {
        var celebration = Celebration.Create(canvas, "HarvestHeader");
        var popup = CreateFor<HarvestPopup>(celebration.Object);
        popup.m_celebration = celebration;
        popup.m_plant = Kit.Picture(celebration.Subject, 240, -100, c_plantSize, c_plantSize, "ui/pot_big_3");
        popup.m_cat = ScreenCats.Seat(celebration.Subject, 216, 650, 450 * ScreenCats.WidthOfHeight, CatClips.Cheer);
        popup.m_prizes = PrizeBurst.Add(celebration.Subject, 670, 140,
            new(-20, 150), new(-205, 100), new(180, 140), new(-150, 225), new(70, 235), new(-320, 40), new(275, 20));
        popup.m_piece = ProgressionRewardCelebrationPopup.Create(canvas);
        return popup;
    }

    public void Open(Harvest harvest)
    {
        m_harvest = harvest;
        OpenScreen();
    }

    public override bool BackButtonPressed()
    {
        Finish();
        return true;
    }

    protected override void RefreshPopupUI()
    {
        ClubCats.DressOwn(m_cat);
        m_plant.Sprite = Kit.SpriteFor($"ui/pot_big_3_{m_harvest.Plant.Definition.ID}", c_plantSize, c_plantSize);
        LocalizationUtil.SetText(m_celebration.Name, LocalizationUtil.GetNameLocalizationID(m_harvest.Plant.Definition.ID));
        m_celebration.Sentence.Text = m_harvest.Reward is { } reward ? "+" + reward.PrimaryRewardAsRichTextString() : "";
        if (m_harvest.Reward is { } prize)
            m_prizes.Show(prize);
    }

    protected override void AddEvents() => m_celebration.Button.OnButtonPressed += Finish;

    protected override void RemoveEvents() => m_celebration.Button.OnButtonPressed -= Finish;

    private void Finish()
    {
        CloseScreen();
        if (m_harvest.Piece is { } piece)
            m_piece.Open(piece, m_harvest.Plant.Definition.ItemStarLevel);
    }
}
