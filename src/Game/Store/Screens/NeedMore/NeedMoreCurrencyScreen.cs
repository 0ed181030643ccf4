/*
 * Listens to the wallet from waking until it is destroyed, and static callers reach the same
 * handler through Show. Each report passes the checks on whether a popup may open now, then
 * NeedMoreWays supplies the ways for that currency. With at least one way the rows are rebuilt,
 * the panel is resized and the popup opens; with none a toast has to do.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>Answers whenever the player can't pay something: tells how much is missing, and where there is more.</summary>
public sealed class NeedMoreCurrencyScreen : NestedPopup
{
    private const float c_firstRow = 580;
    private const float c_rowStep = 156;

    private Wallet? m_wallet;

    public SceneObject Panel { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    public GameText Missing { get; set; } = null!;

    public SceneObject Rows { get; set; } = null!;

    /// <summary>Tells that this much of a currency would be needed.</summary>
    public static void Show(CurrencyType type, double amount) =>
        ScreenInstance<NeedMoreCurrencyScreen>.Current?.OnNotEnoughCurrency(type, amount);

    protected override void OnWake()
    {
        ScreenInstance<NeedMoreCurrencyScreen>.Set(this);
        m_wallet = ProfileManager.Instance!.Wallet;
        m_wallet.OnNotEnoughCurrency += OnNotEnoughCurrency;
    }

    protected override void OnDestroy()
    {
        if (m_wallet is not null)
            m_wallet.OnNotEnoughCurrency -= OnNotEnoughCurrency;
        base.OnDestroy();
    }

    private void OnNotEnoughCurrency(CurrencyType type, double amount)
    {
        // From here on the event currency counts as Soft, for the balance, the name and the ways
        // alike.
        if (type == CurrencyType.EventSoft)
            type = CurrencyType.Soft;
        // A missing SceneStateManager counts as still loading, so the report is dropped then too.
        if (IsOpen() || App.GameStateManager.IsLoading || TutorialManager.IsInSequence
            || SceneStateManager.Instance is not { IsLoadingInitialScenes: false })
            return;
        // Rounded up, so that 12 asked with 10.2 owned reads as 2 missing, not 1.8.
        var missing = Math.Ceiling(amount - m_wallet!.GetCurrency(type).Value);
        var name = LocalizationUtil.GetCurrencyName(type);
        var ways = NeedMoreWays.To(type);
        if (ways.Count == 0)
        {
            Toasts.Refuse(LocalizationUtil.GetLocalization("MoreCurrencyHeader", name), $"currency_{type}");
            return;
        }

        LocalizationUtil.SetText(HeaderText, "MoreCurrencyHeader", name);
        LocalizationUtil.SetText(Missing, "MoreCurrencyDesc",
            RichTextIconFormatter.FormatCurrencyIcon(type) + UtilStringFormator.FormatClickerNumber(missing));
        Cat.ShowDressed(null);
        List(ways, name);
        OpenScreen();
    }

    private void List(List<NeedMoreWay> ways, string currency)
    {
        PopupGoods.Clear(Rows);
        for (var i = 0; i < ways.Count; i++)
            NeedMoreRow.Create(Rows, i * c_rowStep, ways[i], currency, this);
        // Two ways give 580 + 312 + 54 = 946, and a top of 951 - 473 = 478. The panel thus stays
        // centred on 951, the middle of the popup as built.
        var height = c_firstRow + ways.Count * c_rowStep + 54;
        Panel.Rect.PlaceFromTop(88, 951 - height / 2, 904, height);
    }
}
