using System.Text;
using CrumbClub.SaveStore;

namespace CrumbClub.Services.Tests;

public sealed partial class DesktopCloudSavePlatformTests : IDisposable
{
    private const string c_fileName = TestProject.Bundle + ".save";

    private readonly string m_folder = Directory.CreateTempSubdirectory("cloud").FullName;

    private string Cloud => Directory.CreateDirectory(Path.Combine(m_folder, "cloud")).FullName;

    private string SavedGame => Directory.GetFiles(Cloud, "*.save").Single();

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void OneComputerAloneIsNeverAsked()
    {
        for (var run = 1; run <= 3; run++)
        {
            using var here = Start("here");
            here.Load();
            for (var upload = 0; upload < 2; upload++)
            {
                here.Progress++;
                here.Upload();
            }
            here.Progress++;
            Computer.Platform.SaveBeforeQuit();
            Assert.Equal((run * 3, 0), (here.Progress, here.QuestionsAsked));
            Assert.All(here.Uploads, Assert.True);
            Assert.Contains($"\"Number\":{run * 3}", File.ReadAllText(SavedGame), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void AGameThatWasKilledAfterItsUploadKnowsItAgain()
    {
        using (var here = Start("here"))
        {
            here.Load();
            here.Progress = 5;
            here.Upload();
            // The answer came, but the save that notes it never did.
        }

        using var again = Start("here");
        again.Progress = 6;
        again.Load();
        Assert.Equal(0, again.QuestionsAsked);
    }

    [Fact]
    public void ACopyThatArrivesAfterTheNextWasBegunIsKnown()
    {
        using var here = Start("here");
        here.Load();
        Computer.Platform.SavedGames = new SleepyDisk(Computer.Platform.SavedGames);
        here.Progress = 1;
        here.UploadInVain();
        Assert.True(Computer.Platform.IsSettled);
        here.Progress = 2;
        here.Upload();
        here.Progress = 3;
        here.Upload();
        Assert.Equal(0, here.QuestionsAsked);
        Assert.Equal([false, true, true], here.Uploads);
        Assert.Contains("\"Number\":3", File.ReadAllText(SavedGame), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TwoComputersAskOnceAndThenAgree(bool keepsCloud)
    {
        PlayAndUpload("there", 12);
        using (var here = Start("here"))
        {
            here.Progress = 10;
            here.Load();
            Assert.Equal(12, ((NumberIdentifier)here.Question!.Value.Server.CloudIdentifier!).Number);
            if (keepsCloud)
                here.KeepCloud();
            else
                here.KeepLocal();
            Assert.Equal(keepsCloud ? 12 : 10, here.Progress);
            here.Progress++;
            here.Upload();
            Assert.Equal(1, here.QuestionsAsked);
            DefaultSave.Instance.Save();
        }

        using var later = Start("here");
        later.Progress++;
        later.Load();
        later.Upload();
        Assert.Equal(0, later.QuestionsAsked);
    }

    [Fact]
    public void WhoCouldNotBeAskedIsAskedBeforeTheNextUpload()
    {
        PlayAndUpload("there", 12);
        var theirs = File.ReadAllBytes(SavedGame);
        using var here = Start("here");
        here.Progress = 3;
        here.Load();
        here.LeaveQuestion();
        here.Upload();
        Assert.Equal(2, here.QuestionsAsked);
        Assert.Equal(theirs, File.ReadAllBytes(SavedGame));
    }

    [Fact]
    public void AnUploadThatFindsAnotherGameWritesOverNothing()
    {
        using (var here = Start("here"))
        {
            here.Load();
            here.Progress = 3;
            here.Upload();
        }
        var ours = File.ReadAllBytes(SavedGame);

        PlayAndUpload("there", 12);
        var theirs = File.ReadAllBytes(SavedGame);
        File.WriteAllBytes(SavedGame, ours);
        using var again = Start("here");
        again.Load();
        again.Upload();
        again.Progress = 4;
        // The other computer's file arrives between two of our uploads.
        File.WriteAllBytes(SavedGame, theirs);
        again.Upload();
        Assert.Equal(1, again.QuestionsAsked);
        Assert.Equal(theirs, File.ReadAllBytes(SavedGame));

        again.KeepCloud();
        Assert.Equal((12, theirs.Length), (again.Progress, File.ReadAllBytes(SavedGame).Length));
    }

    /// <summary>The player names the folder of the other computer, and has this one's first game uploaded to it.</summary>
    [Fact]
    public void ANewComputerTakesTheGameOverAndLeavesItThere()
    {
        PlayAndUpload("there", 12);
        using var here = Start("here");
        here.Progress = 1;
        here.Upload();
        here.KeepCloud();
        here.Upload();
        Assert.Equal((12, 1), (here.Progress, here.QuestionsAsked));
        Assert.Contains("\"Number\":12", File.ReadAllText(SavedGame), StringComparison.Ordinal);
    }

    /// <summary>The player came back to the window meanwhile, so another look into the folder waits behind the question.</summary>
    [Fact]
    public void NobodyIsAskedAgainWhileTheChosenGameLoads()
    {
        PlayAndUpload("there", 12);
        using var here = Start("here");
        here.LoadsSlowly = true;
        here.Progress = 3;
        here.Upload();
        Computer.Platform.StartSequence(Computer.Platform.Load());
        here.KeepCloud();
        here.StepUntil(() => Computer.Platform.IsSettled || here.IsAsking);
        here.FinishLoading();
        here.Progress++;
        here.Upload();
        Assert.Equal((13, 1), (here.Progress, here.QuestionsAsked));
    }

    [Fact]
    public void AFileThatArrivesBetweenLookingAndUploadingIsAskedAboutAtOnce()
    {
        PlayAndUpload("there", 12);
        var theirs = File.ReadAllBytes(SavedGame);
        File.Delete(SavedGame);

        using var here = Start("here");
        here.Progress = 3;
        here.Load();
        File.WriteAllBytes(Path.Combine(Cloud, c_fileName), theirs);
        here.Upload();
        Assert.Empty(here.Uploads);
        Assert.Equal(theirs, File.ReadAllBytes(SavedGame));
        Assert.Equal(12, ((NumberIdentifier)here.Question!.Value.Server.CloudIdentifier!).Number);
        here.KeepLocal();
        Assert.Contains("\"Number\":3", File.ReadAllText(SavedGame), StringComparison.Ordinal);
    }

    public static TheoryData<string> BadBlobs => new()
    {
        "",
        "[]",
        "{}",
        """{"CloudIdentifier":{"Number":"x"},"ProfileSaveData":"","TimeStamp":"03/07/2024 14:05:09"}""",
        """{"CloudIdentifier":{"Number":9},"ProfileSaveData":"%%%%","TimeStamp":"yesterday"}""",
        """{"CloudIdentifier":{"Number":9},"ProfileSaveData":"AAAAACBlNjQwMjRl"}""",
        """{"CloudIdentifier":{"Number":9},"Profile""",
    };

    [Theory]
    [MemberData(nameof(BadBlobs))]
    public void WhatCannotBeReadDisturbsNoGame(string blob)
    {
        File.WriteAllText(Path.Combine(Cloud, c_fileName), blob, Encoding.UTF8);
        using var here = Start("here");
        here.Progress = 3;
        here.Load();
        here.Upload();
        here.Upload();
        Assert.Equal((3, 0), (here.Progress, here.QuestionsAsked));
        Assert.Equal([true, true], here.Uploads);
        // Another version of the game may be able to read it.
        if (blob.Length > 0)
            Assert.Contains(Directory.GetFiles(Cloud, "*.save"), file => File.ReadAllText(file) == blob);
    }

    [Fact]
    public void AFolderThatVanishesCostsNothingAndIsUsedAgainWhenItIsBack()
    {
        using var here = Start("here");
        here.Load();
        here.Progress = 3;
        var away = Path.Combine(m_folder, "unplugged");
        Directory.Move(Cloud, away);
        here.Upload();
        here.Upload();
        Assert.Equal([false, false], here.Uploads);
        Assert.False(Directory.Exists(Path.Combine(m_folder, "cloud")));

        Directory.Move(away, Path.Combine(m_folder, "cloud"));
        here.Upload();
        Assert.True(here.Uploads[^1]);

        here.Progress = 4;
        Directory.Move(Cloud, away);
        Computer.Platform.SaveBeforeQuit();
        Assert.True(Computer.Platform.HasNews);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    public void AnotherFolderThatIsChosenAmidAnUploadKeepsItsGameUntilThePlayerDecides(int progress)
    {
        PlayAndUpload("there", 12);
        var theirs = File.ReadAllBytes(SavedGame);
        using var here = new Computer(Path.Combine(m_folder, "here"), Directory.CreateDirectory(Path.Combine(m_folder, "own")).FullName);
        here.Load();
        here.Progress = progress;
        here.Upload();
        Computer.Platform.SaveCurrent();
        CloudFolder.Choose(Cloud);
        Computer.Platform.MoveToChosenFolder();
        here.Upload();
        if (here.QuestionsAsked == 0)
            here.Upload();
        Assert.Equal(1, here.QuestionsAsked);
        Assert.Equal(theirs, File.ReadAllBytes(Path.Combine(Cloud, c_fileName)));
    }

    [Fact]
    public void AFolderThatTakesNoFilesCostsNothing()
    {
        using var here = Start("here");
        here.Load();
        here.Progress = 3;
        // Nobody can write where a folder of that name lies, not even an administrator.
        var obstacle = Directory.CreateDirectory(Path.Combine(Cloud, c_fileName + ".tmp"));
        here.Upload();
        Assert.Equal([false], here.Uploads);
        Assert.Equal(3, here.Progress);

        obstacle.Delete();
        here.Upload();
        Assert.Equal([false, true], here.Uploads);
    }

    /// <summary>Earlier versions gave up the game here when the folder named another account than the last time.</summary>
    [Fact]
    public void AnotherAccountsGameReplacesNoneWithoutAQuestion()
    {
        PlayAndUpload("there", 12);
        File.WriteAllText(Path.Combine(Cloud, "account"), "a new computer");
        using var here = Start("here");
        here.Progress = 3;
        Computer.Platform.StoreLocalReference(here.CreateIdentifierFromGame());
        PlayerPreferences.SetString("CloudSavePlatform.LastUserID", "this one");
        here.Load();
        Assert.Equal((3, 1), (here.Progress, here.QuestionsAsked));
    }

    /// <summary>Both computers were given the empty folder before either saw the other's files.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasPlayedSinceTheLastUploadIsNeverReplacedUnasked(bool beginsWithAnUpload)
    {
        PlayAndUpload("there", 12);
        var theirs = Directory.GetFiles(Cloud).ToDictionary(static file => file, File.ReadAllBytes);
        Directory.Delete(Cloud, recursive: true);
        using (var here = Start("here"))
        {
            here.Load();
            here.Progress = 3;
            here.Upload();
            foreach (var (file, data) in theirs)
                File.WriteAllBytes(file, data);
            here.Upload();
            here.KeepCloud();
            here.Progress = 15;
            DefaultSave.Instance.Save();
        }

        PlayAndUpload("there", 13);
        using var again = Start("here");
        if (beginsWithAnUpload)
            again.Upload();
        else
            again.Load();
        Assert.Equal((15, 1), (again.Progress, again.QuestionsAsked));
    }

    [Fact]
    public void ASavedGameCanBePickedByHandAndABrokenOneChangesNothing()
    {
        PlayAndUpload("there", 12);
        using var here = Start("here");
        here.Progress = 3;
        var broken = Path.Combine(m_folder, "broken.save");
        File.WriteAllText(broken, "{}");
        foreach (var (file, progress) in new[] { (null, 3), (broken, 3), (Path.Combine(Cloud, c_fileName), 12) })
        {
            ((FolderSavedGames)Computer.Platform.SavedGames).AskForFile = (_, answer) => answer(file);
            here.PickSavedGame();
            Assert.Equal(progress, here.Progress);
        }
    }

    [Fact]
    public void WhoDeletesTheirCopiesGoesOnAndMakesNewOnes()
    {
        PlayAndUpload("here", 3);
        using var here = Start("here");
        here.Progress = 3;
        here.Load();
        Computer.Platform.DeleteAllSaves();
        here.StepUntil(() => Directory.GetFiles(Cloud, "*.save").Length == 0);
        here.Upload();
        Assert.Equal((true, 3, 0), (here.Uploads[^1], here.Progress, here.QuestionsAsked));
        Assert.Contains("\"Number\":3", File.ReadAllText(SavedGame), StringComparison.Ordinal);
    }

    private void PlayAndUpload(string computer, int progress, int account = 0)
    {
        using var other = Start(computer, account);
        other.Progress = progress;
        other.Load();
        if (other.Question is not null)
            other.KeepLocal();
        else
            other.Upload();
    }

    private Computer Start(string name, int account = 0) => new(Path.Combine(m_folder, name), Cloud) { Account = account };
}
