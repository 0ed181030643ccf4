using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Lets the player choose one of two pieces, each worn by a cat.</summary>
public sealed class ProgressionRewardScreen : NestedPopup
{
    private readonly List<RewardOption> m_options = [];
    private SceneObject m_mainPopupPanel = null!;

    public ProgressionRewardCelebrationPopup CelebrationPopup { get; private set; } = null!;

    private static ProgressionRewardManager Track => ProgressionRewardManager.Instance!;

    /// <summary>Builds the closed screen, and the celebration that follows the choice, on a canvas.</summary>
    public static ProgressionRewardScreen Create(SceneObject canvas)
    {
        var root = Kit.Fill(canvas, "RewardChoice");
        root.SetActive(false);
        var pieces = Kit.Popup(root, 40, 268, 1000, 1256, "ProgressionRewardScreenHeader", canClose: false);
        var screen = CreateFor<ProgressionRewardScreen>(root);
        (screen.HeaderText, screen.m_mainPopupPanel) = (pieces.Header, pieces.Root);
        screen.SubHeaderText = Kit.Label(pieces.Panel, 60, 68, 880, 60, TextLook.Reading(TextLook.Body).Soft);
        Kit.Label(pieces.Panel, 60, 180, 880, 66, TextLook.Bold(46), "ChooseYourReward");
        for (var i = 0; i < 2; i++)
            screen.m_options.Add(RewardOption.Create(pieces.Panel, 36 + 472 * i, 256));
        screen.CelebrationPopup = ProgressionRewardCelebrationPopup.Create(root);
        screen.CelebrationPopup.ProgressionRewardScreen = screen;
        return screen;
    }

    public void ClaimButtonPressed(int index)
    {
        // A second press must not claim the next waiting reward.
        if (CelebrationPopup.IsOpen() || Track.ClaimNextAvailableReward(index) is not { } reward)
            return;
        CelebrationPopup.Open(reward);
        m_mainPopupPanel.SetActive(false);
    }

    public void CloseAll()
    {
        App.UIEventManager.WorldProgressionUIRefresh();
        CelebrationPopup.CloseScreen();
        CloseScreen();
    }

    /// <summary>The player has to choose.</summary>
    public override bool BackButtonPressed() => true;

    protected override void RefreshScreen()
    {
        CelebrationPopup.CloseScreen();
        m_mainPopupPanel.SetActive(true);
        LocalizationUtil.SetText(
            SubHeaderText, "ProgressionRewardScreenDescription",
            UtilStringFormator.FormatNumber(Track.GetCurrentUnclaimedRewardThreshold()));
        if (Track.GetNextAvailableRewardDefinition() is not { } step)
            return;
        for (var i = 0; i < m_options.Count; i++)
        {
            if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(step.ItemIDs.ElementAtOrDefault(i)) is { } item)
                m_options[i].Show(item);
        }
    }

    protected override void AddEvents()
    {
        m_options[0].ClaimButton.OnButtonPressed += ClaimFirst;
        m_options[1].ClaimButton.OnButtonPressed += ClaimSecond;
    }

    protected override void RemoveEvents()
    {
        m_options[0].ClaimButton.OnButtonPressed -= ClaimFirst;
        m_options[1].ClaimButton.OnButtonPressed -= ClaimSecond;
    }

    private void ClaimFirst() => ClaimButtonPressed(0);

    private void ClaimSecond() => ClaimButtonPressed(1);
}
