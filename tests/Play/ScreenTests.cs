using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Localisation;

namespace CrumbClub.Play;

/// <summary>All screens that a player can reach, in each language.</summary>
public sealed class ScreenTests
{
    /// <summary>What lies deepest at home and at a party: a walk that misses one has lost its way.</summary>
    private static readonly string[] s_farAway =
    [
        "OutfitStage/Next", "PrestigeScene/Canvas/Sheet/Powers/card/Button", "GachaOddsScene/Canvas/ShowOdds", "GachaOddsScene/Canvas/GachaFree",
        "GachaScene/Canvas/Prize/GachaAgain", "EventsTabDonuts/card_gold/EnterEvent", "LimitedTimeEventsScene/Canvas/Popup/panel/DonutTimeExtensionButton",
        "StoreScene/Canvas/Shop/List/Content/LimitedTimeEventBoost", "LimitedTimeEventDetailsScene/Canvas/Party/Card/DoubleIt",
    ];

    [Theory]
    [InlineData("english")]
    [InlineData("german")]
    [InlineData("arabic")]
    [InlineData("french", "spanish", "portuguese")]
    public void EveryButtonLeadsSomewhereAndBackAndEveryTextFits(string language, params string[] others)
    {
        using var club = new TestClub();
        using var game = new PlayedGame(club: club);
        var misfits = new SortedSet<string>();
        game.Speak(language);
        game.Step(1);
        Look("Choice");
        game.ChooseCat();
        game.PlayedLong(trophies: 100, cats: 12, clothes: 0.3);
        PlayedGame.Wallet.AddCurrency(CurrencyType.Prestige, 20, save: true, updateUI: true);
        game.StepUntil(static () => LimitedTimeEventsManager.Instance!.CurrentEvent is not null, "party");
        var explorer = new Explorer(game) { Look = Look };
        explorer.Explore();
        Assert.False(StoreManager.Instance!.GachaManager.IsFreeGacha(), "The free bowl wasn't given.");
        Assert.Equal(30, DailyDonutEvent.GamePlayDuration);
        Assert.Contains(PrestigeManager.Instance!.PrestigeSkillsManager.UnlockedSkills, static power => power.Level > 1);
        game.Click("clicker");
        game.Step(1);
        game.ScrollDown();
        Look("ListEnd");
        explorer.Explore();
        game.Press(Key.Escape);
        game.Step(1);
        Look("Exit");
        game.Click("Stay");
        game.Restart(secondsLater: 8 * 3600);
        Look("Morning");
        game.Click("DoubleIt");
        game.StepUntil(() => game.Screen.Find("Collect") is not null, "doubled coins", atMost: 60);
        game.Step(1);
        Look("Doubled");
        explorer.Explore();
        GoToParty(game);
        Look("Party");
        explorer.Explore();
        Assert.Equal(1, LimitedTimeEventsManager.Instance!.LimitedTimeEventBoostManager.BoostFPS.Level);

        foreach (var button in s_farAway)
            Assert.True(explorer.Pressed.Any(pressed => pressed.Contains(button, StringComparison.Ordinal)), $"{button} was never pressed.");
        Assert.True(explorer.Overcharged.Count == 0, $"These take more than they say: {string.Join("\n", explorer.Overcharged)}");
        Assert.True(explorer.Idle.Count == 0, $"These do nothing: {string.Join(", ", explorer.Idle)}");
        Assert.True(explorer.Silent.Count == 0, $"These make no sound: {string.Join(", ", explorer.Silent)}");
        Assert.True(misfits.Count == 0, string.Join("\n", misfits));

        void Look(string place)
        {
            // The language picker is pressed like everything else.
            if (LocalisationManager.Instance!.CurrentLanguage != language)
                game.Speak(language);
            game.Picture($"{language}-{place}");
            misfits.UnionWith(game.Screen.MisfitTexts());
            foreach (var other in others)
            {
                game.Speak(other);
                misfits.UnionWith(game.Screen.MisfitTexts());
            }

            if (others.Length > 0)
                game.Speak(language);
        }
    }

    /// <summary>As its guests do, and wins some prizes there.</summary>
    private static void GoToParty(PlayedGame game)
    {
        game.Click("events");
        game.Step(1);
        game.Click("EventsTabSpecial");
        game.Step(1);
        game.Click("EnterParty");
        game.StepUntil(static () => ModeManager.Current == ModeType.EventMode && !ModeManager.Instance!.IsChangingModes, "table at the party");
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 13;
        App.GameEventManager.TrophyGained();
        game.Step(1);
    }

    [Fact]
    public void NothingIsPressedThroughAPageThatHidesIt()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        foreach (var scene in (ReadOnlySpan<SceneName>)
            [SceneName.CatCreator, SceneName.GachaOdds, SceneName.Gacha, SceneName.DailySpin, SceneName.StickerCollection, SceneName.PhotoShoot])
        {
            game.Show(scene);
            var page = RootOf(SceneStateManager.Instance!.OpenScreens.Last(screen => screen.SceneName == scene).Object);
            for (var x = 20 - Canvas.Width / 2; x < Canvas.Width / 2; x += 80)
            {
                for (var y = 20 - Canvas.Height / 2; y < Canvas.Height / 2; y += 80)
                {
                    var hit = game.Stage.Input.HitTest(new Vector2(x, y));
                    Assert.True(hit is not null && RootOf(hit) == page, $"{scene} lets a press at {x}, {y} through to {hit?.Name}.");
                }
            }
        }

        static SceneObject RootOf(SceneObject node) => node.Parent is { } parent ? RootOf(parent) : node;
    }
}
