using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Shows the prize of a run that has ended. Its only exit is back to the main mode.</summary>
public sealed class DailyDonutsEndPopup : NestedPopup
{
    private const string c_bellSFX = "rewards/milestone";
    private const float c_countSeconds = 0.8f;

    public DailyDonutsScreen DailyDonutsSceneScreen { get; set; } = null!;

    public UberButton Button { get; set; } = null!;

    public GameText RewardText { get; set; } = null!;

    /// <summary>The own cat first.</summary>
    public List<CatVisualSetupUI> Cats { get; } = [];

    public override bool BackButtonPressed()
    {
        Log.Info(LogID.GAME_CORE, "Back Button {0}", SceneName);
        ClaimRewardButtonPressed();
        return true;
    }

    protected override void AddEvents() => Button.OnButtonPressed += ClaimRewardButtonPressed;

    protected override void RemoveEvents() => Button.OnButtonPressed -= ClaimRewardButtonPressed;

    protected override void RefreshPopupUI()
    {
        var friends = ClickerEngine.Instance!.BaseIdleGenerators;
        DonutOutfit.PutOn(Cats[0]);
        for (var i = 1; i < Cats.Count; i++)
        {
            Cats[i].Object.SetActive(i <= friends.Count);
            if (i <= friends.Count)
                Cats[i].ShowDressed(friends[^i]);
        }

        Button.SetButtonState(ButtonState.CTA);
        if (LimitedTimeEventsManager.Instance!.CurrentDailyDonutEvent?.Reward is { PrestigeCurrencyValue: var amount })
            Stage.Motions.Play(this, c_countSeconds, way => Show(Math.Floor(amount * way)));
        AudioManager.PlayOneShot(c_bellSFX);
    }

    private void Show(double amount) => RewardText.Text = RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
        CurrencyType.Prestige, UtilStringFormator.FormatClickerNumber(amount));

    private void ClaimRewardButtonPressed() => DailyDonutsSceneScreen.ExitEvent();
}
