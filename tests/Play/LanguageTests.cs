using System.Text.RegularExpressions;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Play;

/// <summary>Another language, chosen from the menu while a list is open.</summary>
public sealed partial class LanguageTests
{
    [Fact]
    public void EveryTextFollowsAtOnceAndTheScreenIsMirrored()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 20, cats: 20);
        game.Click("clicker");
        game.StepUntil(() => game.Screen.Find("Powers") is not null, "list of cats");
        Choose(game, "العربية");
        game.Picture("arabic");

        Assert.DoesNotContain(
            game.Screen.Labels.Select(static label => Tags().Replace(label.Text, "")), static text => LatinWord().IsMatch(text));
        Assert.Empty(game.Screen.MisfitTexts());
        foreach (var name in game.Screen.Labels.Where(static label => RowOf(label)?.NameText == label))
        {
            var letters = name.Generator.Verts.Used.ToArray();
            Assert.Equal(name.Rect.Rect.XMax, letters.Max(static corner => corner.Position.X), tolerance: 6);
            var stars = RowOf(name)!.LevelCapText.Rect;
            Assert.InRange(
                stars.LocalToWorld(stars.Rect.Max).X, -Canvas.Width / 2,
                name.Transform.LocalToWorld(name.Rect.Rect.Max).X - name.PreferredWidth);
        }

        game.Restart();
        Assert.Equal("arabic", LocalisationManager.Instance.CurrentLanguage);
        Assert.InRange(game.Screen.Find("icon_menu")!.Place.X, -Canvas.Width / 2, -Canvas.Width / 4);
        Choose(game, "English");
        Assert.InRange(game.Screen.Find("icon_menu")!.Place.X, Canvas.Width / 4, Canvas.Width / 2);
        Assert.True(game.Screen.MisfitTexts() is [], string.Join('\n', game.Screen.MisfitTexts()));
    }

    [Fact]
    public void WhoeverKeepsTheSuggestedNameHasNone()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        foreach (var language in LocalisationManager.Instance.SupportedLanguages)
        {
            game.Speak(language);
            PlayerName.Choose(LocalizationUtil.GetNameLocalization("main_cat"));
            game.Speak("english");
            Assert.Equal("You", PlayerName.Own);
            Assert.NotEqual("You", PlayerName.Current);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void NumbersAndPricesFollowWhereverTheListStands(float place)
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 20, cats: 20);
        game.Click("clicker");
        var list = GeneratorsScreen.Instance!.ScrollGrid;
        game.StepUntil(() => list.IsInitialised, "list of cats");
        list.NormalisedScrollPosition = place;
        game.Step(1);
        game.Speak("german");

        Assert.DoesNotContain(game.Screen.Labels.Select(static label => label.Text), static text => EnglishNumber().IsMatch(text));
        Assert.False(game.Screen.Shows("Cat break"));
    }

    [Fact]
    public void PagesThatHaveTheMenuFollowWhileTheyAreOpen()
    {
        using var club = new TestClub();
        using var game = new PlayedGame(club: club);
        game.Become(PlayerState.Month);
        game.StepUntil(static () => LimitedTimeEventsManager.Instance!.CurrentEvent is not null, "party");
        foreach (var (page, tab) in (ReadOnlySpan<(SceneName, string?)>)
        [
            (SceneName.LimitedTimeEvents, "EventsTabDaily"), (SceneName.LimitedTimeEvents, "EventsTabDonuts"),
            (SceneName.LimitedTimeEvents, "EventsTabSpecial"), (SceneName.Store, null), (SceneName.GachaOdds, null),
            (SceneName.SideButtons, null), (SceneName.LimitedTimeEventDetails, null),
        ])
        {
            game.Speak("english");
            game.Show(page);
            if (tab is not null)
                game.Click(tab);
            game.Speak("arabic");
            game.Step(1.1);
            Assert.DoesNotContain(
                game.Screen.Labels.Select(static label => Tags().Replace(label.Text, "")), static text => LatinWord().IsMatch(text));
            game.Speak("german");
            game.Step(1.1);
            Assert.DoesNotContain(game.Screen.Labels.Select(static label => label.Text), static text => EnglishNumber().IsMatch(text));
        }
    }

    [Fact]
    public void WhatFollowsTheClubCardsTitleMakesRoomForTheTranslation()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 100, cats: 5);
        game.Show(SceneName.Store);
        game.ScrollDown();
        game.Speak("french");
        game.Step(0.5);
        var (title, days) = (Find("SubscriptionHeader"), Find("SubsMonthly"));
        Assert.True(days.Rect.OffsetMin.X > title.Rect.OffsetMin.X + Math.Min(title.PreferredWidth, title.Rect.Size.X));

        GameText Find(string key) => game.Screen.Labels.First(label => label.Object.Name == key);
    }

    private static void Choose(PlayedGame game, string language)
    {
        game.Click("icon_menu");
        game.StepUntil(() => game.Screen.Find("LanguageButton") is not null, "settings");
        game.Step(0.5);
        game.Click("LanguageButton");
        game.StepUntil(() => game.Screen.Find(language) is not null, language);
        game.Step(0.5);
        game.Click(language);
        game.Step(0.5);
        game.Click("Close");
        game.Step(0.5);
        game.Click("Close");
        game.Step(1);
    }

    private static IdleGeneratorUI? RowOf(GameText label) => label.Object.GetInParents<IdleGeneratorUI>();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tags();

    /// <summary>Times such as 11h count as well.</summary>
    [GeneratedRegex(@"\d\.\d|\d[dhms]\b")]
    private static partial Regex EnglishNumber();

    /// <summary>Shorter ones belong to numbers.</summary>
    [GeneratedRegex("[A-Za-z]{3}")]
    private static partial Regex LatinWord();
}
