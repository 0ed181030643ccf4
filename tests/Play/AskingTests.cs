using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Play;

/// <summary>What the game does only after it told the player, or asked.</summary>
public sealed class AskingTests
{
    [Fact]
    public void NotesAreTakenOnRequestAndToldOnce()
    {
        using var game = new PlayedGame(takesNotes: true);
        game.ChooseCat();
        game.StepUntil(() => game.Screen.Find("ConsentButton") is not null, "word about the notes");
        game.Step(1);
        game.Picture("consent");
        Assert.Empty(game.Screen.MisfitTexts());
        game.Click("ConsentButton");
        var notes = File.ReadAllText(Path.Combine(SaveFolder.Path, PlayNotes.FileName));
        Assert.Contains("\"Session Start\"", notes, StringComparison.Ordinal);
        game.Restart();
        game.Step(1);
        Assert.Null(game.Screen.Find("ConsentButton"));
    }

    [Fact]
    public void TheWordAboutTheNotesWaitsForTheCatOfAnotherSavedGameAsWell()
    {
        using var game = new PlayedGame(takesNotes: true);
        using var other = new MemoryStream();
        DefaultSave.Instance.SaveTo(new SaveFileMemoryStream(other));
        App.Instance!.Begin(other.ToArray());
        game.StepUntil(static () => App.Instance is { IsBooting: false }, "other game");
        game.ChooseCat();
        game.StepUntil(() => game.Screen.Find("ConsentButton") is not null, "word about the notes");
        game.Step(1);
        game.Click("ConsentButton");
        game.Step(1);
        Assert.Null(game.Screen.Find("ConsentButton"));
    }

    [Theory]
    [InlineData("english", false, false)]
    [InlineData("arabic", true, false)]
    [InlineData("english", true, true)]
    public void AFailedSaveIsToldEvenAmidALesson(string language, bool hasLessons, bool isClosedByKey)
    {
        using var game = new PlayedGame(complain: static _ => { }, hasLessons: hasLessons);
        game.ChooseCat();
        game.Speak(language);
        game.Step(2);
        Assert.Equal(hasLessons, TutorialManager.ForcedInput);
        var obstacle = Directory.CreateDirectory(Path.Combine(SaveFolder.Path, "CoreSave.sav.tmp"));
        DefaultSave.Instance.SetInt("a", 1);
        DefaultSave.Instance.Save();
        game.Step(1);
        game.Picture("save failed " + language);
        Assert.Empty(game.Screen.MisfitTexts());

        var understood = LocalizationUtil.GetLocalization("NotifyButton");
        if (isClosedByKey)
            game.Press(Key.Escape);
        else
            game.Click(understood);
        game.Step(1);
        Assert.Null(game.Screen.Find(understood));
        Assert.Equal(hasLessons, TutorialManager.ForcedInput);
        obstacle.Delete();
    }

    [Fact]
    public void TheBackKeyPutsAnAlertAwayBeforeTheScreenThatOpensUnderIt()
    {
        using var game = new PlayedGame(complain: static _ => { });
        game.ChooseCat();
        var obstacle = Directory.CreateDirectory(Path.Combine(SaveFolder.Path, "CoreSave.sav.tmp"));
        DefaultSave.Instance.SetInt("a", 1);
        DefaultSave.Instance.Save();
        SceneStateManager.Instance!.Load(SceneName.Settings);
        game.Step(1);
        Assert.True(game.Screen.Shows("Your game isn't saved"));
        foreach (var isOpen in new[] { true, false })
        {
            game.Press(Key.Escape);
            game.Step(1);
            Assert.False(game.Screen.Shows("Your game isn't saved"));
            Assert.Equal(isOpen, SceneStateManager.Instance.IsSceneLoaded(SceneName.Settings));
        }

        obstacle.Delete();
    }

    [Fact]
    public void WhatADamagedSaveCostIsToldWhenTheGameOpens()
    {
        using var game = new PlayedGame(complain: static _ => { });
        game.ChooseCat();
        game.Stage.Notices.Quitting += static () =>
        {
            foreach (var end in new[] { "", ".bak" })
                File.WriteAllBytes(Path.Combine(SaveFolder.Path, "CoreSave.sav" + end), [1, 2, 3]);
        };
        game.Restart();
        game.Step(1);
        game.Picture("save damaged");
        Assert.True(game.Screen.Shows("CoreSave.sav.bad"));
        Assert.Empty(game.Screen.MisfitTexts());
        game.Press(Key.Escape);
        game.Step(1);
        Assert.False(game.Screen.Shows("CoreSave.sav.bad"));

        // The copy in the cloud is whole.
        game.StepUntil(() => game.Screen.Find("ConflictKeep") is not null, "question");
        game.Click("ConflictKeep");
        game.Step(1);
        game.Click("CloudSave");
        game.StepUntil(() => game.Screen.Find("icon_menu") is not null, "kitchen", atMost: 60);
    }

    [Fact]
    public void TheCatsCallOnlyWhomTheyMay()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        var calls = new List<string>();
        Call();
        Assert.Empty(calls);

        // A lesson or another way to play closes the question, which is no answer.
        var screens = SceneStateManager.Instance!;
        screens.Load(SceneName.EnableNotifications);
        game.StepUntil(() => game.Screen.Find("NotifyButton") is not null, "question");
        game.Step(1);
        screens.CloseAllScreens();
        game.Step(1);
        Assert.Null(game.Screen.Find("NotifyButton"));
        Assert.False(GameNotifications.HasAskedForNotifications);
        Call();
        Assert.Empty(calls);

        foreach (var answer in new[] { "NotifyButton", "NoThanks" })
        {
            screens.Load(SceneName.EnableNotifications);
            game.StepUntil(() => game.Screen.Find(answer) is not null, "question");
            game.Step(1);
            game.Picture("notifications");
            Assert.Empty(game.Screen.MisfitTexts());
            game.Click(answer);
            game.Step(1);
            Call();
            Assert.Equal(["Your chair is still warm"], calls);
        }

        Assert.False(File.Exists(Path.Combine(SaveFolder.Path, PlayNotes.FileName)));

        void Call()
        {
            LocalNotifications.Instance.Show = (title, _) => calls.Add(title);
            game.Stage.Notices.Tell(WindowEventKind.Paused);
            game.Step(3601, frame: 5);
            game.Stage.Notices.Tell(WindowEventKind.Resumed);
            game.Step();
        }
    }
}
