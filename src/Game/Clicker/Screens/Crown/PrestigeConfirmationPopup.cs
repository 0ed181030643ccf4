using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>Says what a coronation takes, leaves and brings before it begins.</summary>
public sealed class PrestigeConfirmationPopup : NestedPopup
{
    private const int c_startDistrict = 1;

    private GameText m_section1Desc = null!;
    private GameText m_section2Desc = null!;
    private GameText m_subHeader2 = null!;

    public UberButton ConfirmationButton { get; private set; } = null!;

    public static PrestigeConfirmationPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<PrestigeConfirmationPopup>(canvas, 88, 428, 904, 1088, "PrestigeName");
        popup.Build(panel);
        return popup;
    }

    /// <summary>An amount of Golden Whiskers behind their icon.</summary>
    public static string Stars(double amount) => RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
        CurrencyType.Prestige, UtilStringFormator.FormatClickerNumber(amount, 0, 2, true));

    public void ConfirmPrestigeButtonPressed()
    {
        CloseScreen();
        PrestigeManager.Instance!.Prestige();
    }

    protected override void AddEvents()
    {
        ConfirmationButton.OnButtonPressed += ConfirmPrestigeButtonPressed;
        App.GameEventManager.OnTrophyGained += RefreshPopupUI;
    }

    protected override void RemoveEvents()
    {
        ConfirmationButton.OnButtonPressed -= ConfirmPrestigeButtonPressed;
        App.GameEventManager.OnTrophyGained -= RefreshPopupUI;
    }

    protected override void RefreshPopupUI()
    {
        var total = PrestigeManager.Instance!.GetNextPrestigeCurrencyAmount();
        LocalizationUtil.SetText(m_section1Desc, "PrestigeSection_1", c_startDistrict);
        LocalizationUtil.SetText(m_section2Desc, "PrestigeSection_2", Stars(total));
        m_subHeader2.Text = total > 0
            ? LocalizationUtil.GetLocalization("PrestigeConfirmationSubHeader2").ToUpper(LocalizationUtil.Culture)
            : string.Format(
                LocalizationUtil.Culture, LocalizationUtil.GetLocalization("PrestigeNoneYet"),
                UtilStringFormator.FormatNumber(PrestigeManager.IdleLevelsPerPrestigeCurrency),
                UtilStringFormator.FormatNumber(PrestigeManager.ProgressionStartingPoint));
        ConfirmationButton.SetButtonState(total > 0 ? ButtonState.CTA : ButtonState.Disabled);
    }

    private void Build(SceneObject panel)
    {
        const float Middle = 452;
        SubHeaderText = Kit.CentredLine(panel, Middle, 108, 800, TextLook.Reading(32).Soft, "PrestigeConfirmationSubHeader");
        Kit.Glow(panel, 152, 66, 600, 340);
        Kit.Icon(panel, Middle, 236, 230, "tab_icon_prestige").Object.Add<Sway>().Angle = 4;
        m_section2Desc = Kit.CentredLine(panel, Middle, 430, 800, TextLook.Bold(60));

        var spent = Kit.Card(panel, 40, 476, 824, 112);
        Kit.Icon(spent, 54, 52, 64, "currency_Soft");
        m_section1Desc = Kit.Label(spent, 108, 10, 690, 84, TextLook.Bold(34), alignment: Alignment.MiddleLeft);
        var kept = Kit.Card(panel, 40, 604, 824, 178);
        Kit.Icon(kept, 54, 85, 64, "icon_check");
        Kit.Line(kept, 108, 52, 690, TextLook.Bold(34), "PrestigeSection_3");
        Kit.Label(kept, 108, 64, 690, 96, TextLook.Reading(31).Soft, "PrestigeSection_3_keep_your", Alignment.UpperLeft);

        m_subHeader2 = Kit.Label(panel, 40, 786, 824, 116, TextLook.Bold(34));
        ConfirmationButton = Kit.Button(panel, 222, 908, 460, 136, "Crown", ButtonState.CTA);
        ConfirmationButton.CostsSomething = true;
    }
}
