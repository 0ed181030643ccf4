using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Asks whether to stop a run, which goes on meanwhile.</summary>
public sealed class DailyDonutsExitConfirmationPopup : NestedPopup
{
    private double m_shownReward;

    public UberButton ConfirmationButton { get; set; } = null!;

    public GameText PopupRewardText { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    public override bool BackButtonPressed()
    {
        Log.Info(LogID.GAME_CORE, "Back Button {0}", SceneName);
        return base.BackButtonPressed();
    }

    protected override void AddEvents()
    {
        ConfirmationButton.OnButtonPressed += DailyDonutsScreen.ExitConfirmed;
        App.GameEventManager.OnProgressionMade += OnProgressionMade;
    }

    protected override void RemoveEvents()
    {
        ConfirmationButton.OnButtonPressed -= DailyDonutsScreen.ExitConfirmed;
        App.GameEventManager.OnProgressionMade -= OnProgressionMade;
    }

    protected override void RefreshPopupUI()
    {
        DonutOutfit.PutOn(Cat);
        ShowReward(WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression);
    }

    private void OnProgressionMade(ProgressionData progression)
    {
        if (progression.WorldProgression != m_shownReward)
            ShowReward(progression.WorldProgression);
    }

    private void ShowReward(double amount)
    {
        m_shownReward = amount;
        LocalizationUtil.SetText(
            PopupRewardText, "DailyDonutExitConfirmationReward",
            RichTextIconFormatter.FormatCurrencyIconAtStartOfString(CurrencyType.Prestige, UtilStringFormator.FormatNumber(amount)));
    }
}
