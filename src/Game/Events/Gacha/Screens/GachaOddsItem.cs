using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>A prize of the bowls: its name or its chance, its stars, and how many are left.</summary>
public sealed class GachaOddsItem : ScrollGridObject
{
    public const float RowHeight = 120;

    private const float c_openSeconds = 0.25f;
    private const float c_wonAlpha = 0.58f;

    private GachaOddsScreen? m_gachaOddsScreen;
    private GachaEntryDefinition? m_gachaEntry;
    private Motion? m_scaleTween;
    private bool m_gained;

    public GameText NameText { get; set; } = null!;

    public GameText OddsText { get; set; } = null!;

    public GameText StarLevelText { get; set; } = null!;

    public ItemPicture Picture { get; set; } = null!;

    public GameText CountText { get; set; } = null!;

    public UberButton Button { get; set; } = null!;

    /// <summary>Seen for party prizes.</summary>
    public SceneObject EventCard { get; set; } = null!;

    /// <summary>Marks what was won.</summary>
    public SceneObject GainedParent { get; set; } = null!;

    public CanvasGroup Body { get; set; } = null!;

    public void Populate(GachaOddsScreen screen, Gacha box, GachaEntryDefinition entry, bool shouldAnimateOpen)
    {
        (m_gachaOddsScreen, m_gachaEntry) = (screen, entry);
        NameText.Text = LocalizationUtil.GetNameLocalization(entry.ItemID);
        OddsText.Text = UtilStringFormator.FormatPerentage(box.GetOdds(entry, asPlayerFacing: false), showDecimal: true);
        ItemTexts.WriteStars(StarLevelText, entry.StarLevel);
        var top = entry.StarLevel > 0 ? -12 : 4;
        NameText.Rect.PlaceFromTop(168, top, 560, 100);
        OddsText.Rect.PlaceFromTop(168, top, 400, 100);
        EventCard.SetActive(entry.IsEventDefinition);
        Picture.Show(entry.ItemID);

        var isLeft = box.GachaPool.TryGetValue(entry, out var left);
        CountText.Text = $"x{left}";
        CountText.Object.Parent!.SetActive(entry.IsLimitedEntryCount && isLeft);
        m_scaleTween?.Stop();
        ShowWidth(shouldAnimateOpen ? 0 : 1);
    }

    public void SetGainedState(bool isGained)
    {
        m_gained = isGained;
        GainedParent.SetActive(isGained);
        Body.Alpha = isGained ? c_wonAlpha : 1;
    }

    /// <summary>What was won always shows its name.</summary>
    public void ToggleOdds(bool showOdds)
    {
        OddsText.Object.SetActive(showOdds && !m_gained);
        NameText.Object.SetActive(!showOdds || m_gained);
    }

    public void AnimateOpen() =>
        m_scaleTween = Stage.Motions.Play(this, c_openSeconds, ShowWidth, Easing.OutBack, realTime: true);

    protected override void OnEnable() => Button.OnButtonPressed += OnButtonPressed;

    protected override void OnDisable() => Button.OnButtonPressed -= OnButtonPressed;

    private void ShowWidth(float share) =>
        Button.Transform.LocalScale = Button.Transform.LocalScale with { X = Math.Max(share, 0.001f) };

    private void OnButtonPressed()
    {
        if (m_gachaEntry is { } entry)
            m_gachaOddsScreen?.OpenGachaOddsItemPopup(entry);
    }
}
