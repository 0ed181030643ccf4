/*
 * Plays rewards through the whole game: the coronation and its stars, the wheel's earnings
 * multiplier and the edges of stickers. xUnit builds the class anew for each test, so m_game
 * starts on an empty profile, which Become then brings to a stage of progress. Tests act by
 * clicks, or directly on managers and events, and check wallet, managers or screen texts. Game
 * time stands still between calls, so the steps after a click give screens time to open. Pictures
 * are for people to look at; no assertion compares them.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Play;

public sealed class PrizeTests : IDisposable
{
    private readonly PlayedGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void TheCrownIsPutOnAndItsStarsBuyAPower()
    {
        m_game.Become(PlayerState.Month with { Trophies = 110 });
        ClickerEngine.Instance!.BaseClickerGenerator.LevelUp(600);
        // Read before the crowning, because the wallet must later hold exactly this amount, and
        // that before Unlock spends any of it.
        var stars = PrestigeManager.Instance!.GetNextPrestigeCurrencyAmount();
        Assert.True(stars >= 2);
        m_game.Show(SceneName.GeneratorUI);
        m_game.Click("Powers");
        m_game.Step(0.5);
        GeneratorsScreen.Instance!.PrestigeInfoUI.PrestigeButton.Button.Press();
        m_game.Step(0.6);
        m_game.Picture("crown-confirm");
        m_game.Click("Crown");
        m_game.Step(1.2);
        m_game.Picture("coronation");
        m_game.Step(4);
        m_game.Picture("crown");
        Assert.Equal(stars, ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.Prestige).Value);
        m_game.Click("Unlock");
        m_game.Step(0.5);
        m_game.Picture("crown-power");
        Assert.Single(PrestigeManager.Instance.PrestigeSkillsManager.UnlockedSkills);
    }

    [Fact]
    public void ACoronationWorthNothingSaysWhatEarnsStarsUntilATrophyDoes()
    {
        m_game.Become(PlayerState.Month);
        m_game.Show(SceneName.GeneratorUI);
        m_game.Click("Powers");
        m_game.Step(0.5);
        var crown = GeneratorsScreen.Instance!.PrestigeInfoUI.PrestigeButton;
        crown.Button.Press();
        m_game.Step(0.6);
        Assert.True(m_game.Screen.Shows("every 1,000 new levels of your friends, and with new trophies from 90 on"));
        Assert.Equal((false, ButtonState.Standard), (m_game.Screen.Shows("READY"), crown.ButtonState));

        // Month begins with 60 trophies, short of the 90 named in the text. The field is set
        // directly, so the event is raised by hand before the button is checked again.
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 90;
        App.GameEventManager.TrophyGained();
        m_game.Step();
        Assert.Equal((true, ButtonState.CTA), (m_game.Screen.Shows("READY"), crown.ButtonState));
    }

    [Fact]
    public void AWheelThatStillTurnsHasPaidAlready()
    {
        m_game.Become(PlayerState.Month);
        var offer = SideButton();
        PlayedGame.Wallet.AddCurrency(CurrencyType.AdTicket, 2, save: true, updateUI: true);
        m_game.Click("EaningsMultiplierHeader");
        m_game.Step(0.6);
        m_game.Click("Spin");
        m_game.Step(1.2);
        m_game.Picture("wheel-turning");
        m_game.Press(Key.Escape);
        Assert.NotNull(m_game.Screen.Find("Wheel"));
        // The game closes while the wheel still turns, so the multiplier and the payment must be
        // kept without its coming to rest: 2 tickets less 1 leave 1.
        m_game.Restart();
        Assert.True(EarningsMultiplierManager.Instance!.IsApplied);
        Assert.Equal(1, PlayedGame.Wallet.GetCurrency(CurrencyType.AdTicket).Value);

        m_game.Click("EaningsMultiplierHeader");
        m_game.Step(0.6);
        m_game.Click("ExtendByHours");
        m_game.Step(0.6);
        m_game.Picture("wheel-running");
        // In seconds, 28,440 to 28,800: the lower bound leaves room for the time played since the
        // click.
        Assert.InRange(EarningsMultiplierManager.Instance.GetTimeRemaining(), 7.9 * 3600, 8 * 3600);
        Assert.NotEqual(offer, SideButton());

        // Nine hours outlast the eight at most remaining, so the button must show its first text
        // again.
        m_game.Minimise(seconds: 9 * 3600);
        Assert.Equal(offer, SideButton());
    }

    [Fact]
    public void TheWheelsButtonShowsTheTimeAlsoWhileALessonHoldsTheGame()
    {
        m_game.Become(PlayerState.Month);
        var offer = SideButton();
        // The game was built without lessons, so the pause of one is made by hand.
        App.GameStateManager.PauseGame(true, PauseReason.Lesson);
        EarningsMultiplierManager.Instance!.GainMultiplier(3);
        m_game.Step(0.5);
        Assert.NotEqual(offer, SideButton());
    }

    [Fact]
    public void EveryStickersEdgeFollowsTheTilt()
    {
        m_game.Become(PlayerState.Month);
        m_game.Show(SceneName.StickerCollection);
        m_game.Click("icon_info");
        m_game.Step(0.6);
        m_game.Picture("stickers");
        var stickers = new List<StickerUI>();
        m_game.Stage.FindAll(stickers);
        RimLight[] edges = [.. stickers.Select(static sticker => sticker.Object.GetInChildren<RimLight>()).OfType<RimLight>()];
        // Stickers without a rim light were dropped above, and a check of all edges would pass on
        // an empty list.
        Assert.True(edges.Length >= 4);
        // No frame is stepped before the check, so the edges must take the tilt during this call.
        App.GameEventManager.PhoneRotation(0.2f, 0);
        Assert.All(edges, static edge => Assert.Equal(0.8f, edge.Way));
    }

    /// <summary>
    /// Callers compare this text with an earlier one, so no wording is fixed here. It fails if the
    /// stage has no such screen.
    /// </summary>
    private string SideButton()
    {
        var screens = new List<EarningsMultiplierScreen>();
        m_game.Stage.FindAll(screens);
        return screens[0].IconButton.PrimaryText!.Text;
    }
}
