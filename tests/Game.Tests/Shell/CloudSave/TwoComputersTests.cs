using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>A player with two computers, and a folder that both of them see.</summary>
public sealed class TwoComputersTests : IDisposable
{
    private const string c_desk = "desk";
    private const string c_laptop = "laptop";

    private readonly BootedGame m_game = new();
    private readonly string m_root;
    private readonly string m_cloud;
    private bool m_hasLooked;
    private bool m_hasUploaded;

    public TwoComputersTests()
    {
        m_root = m_game.Folder;
        m_cloud = Directory.CreateDirectory(Path.Combine(m_root, "cloud")).FullName;
        m_game.Opened = () =>
        {
            if (!CloudFolder.IsChosen)
                CloudFolder.Choose(m_cloud);
            CloudSaveManager.InitialiseInstance(new GameCloudSaveFactory());
            CloudSaveManager.Platform.OnCloudSaveChanged += () => m_hasLooked = true;
            CloudSaveManager.Platform.OnUploadEnded += result => m_hasUploaded |= result == UploadResult.Arrived;
        };
    }

    private string Copy => Directory.GetFiles(m_cloud, "*.save").Single();

    private static bool IsAsked => GameCloudSaveManager.Instance.CurrentConflict is not null;

    private static double Trophies => WorldProgressionManager.Instance!.GetMainModeWorldProgression();

    private static IdleBaseGenerator Friend => ClickerEngine.Instance!.BaseIdleGenerators[0];

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void NeitherLosesAGameUnasked()
    {
        // One computer alone is never asked, however it ends: in good order, before a copy arrives, or before it is told.
        StartAt(c_desk);
        ClickerEngine.Instance!.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[0]);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 149;
        Upload();
        foreach (var (isKilled, arrives) in new[] { (false, true), (true, false), (true, true), (true, true) })
        {
            var earlier = File.ReadAllBytes(Copy);
            PlayOn(levels: 1);
            Upload();
            if (!arrives)
                File.WriteAllBytes(Copy, earlier);
            StartAt(c_desk, isKilled);
            Assert.False(IsAsked);
        }

        // The new computer's folder is still empty when its first game gets there, in place of the long one.
        var level = Friend.Level;
        StartAt(c_laptop, beforeStart: () => File.Delete(Copy));
        Assert.Equal((0, false), (Trophies, IsAsked));
        Upload();

        // Whoever is asked and leaves has decided nothing.
        for (var start = 1; start <= 2; start++)
        {
            StartAt(c_desk);
            Assert.Equal((149, true), (Trophies, IsAsked));
        }

        Decide(keepsCloud: false);
        WaitFor(() => m_hasUploaded);
        Assert.Equal(0, TrophiesGivenUp());

        // What wins neither trophies nor gems travels, too.
        StartAt(c_laptop);
        Decide(keepsCloud: true);
        Assert.Equal((149, level, 0), (Trophies, Friend.Level, TrophiesGivenUp()));
        PlayOn(levels: 2);
        StartAt(c_desk);
        Assert.Equal((level, true), (Friend.Level, IsAsked));
        Decide(keepsCloud: true);
        Assert.Equal(level + 2, Friend.Level);

        // Both play on without the folder. The first one back finds its own copy there, the other one a stranger's.
        var away = m_cloud + " away";
        StartAt(c_desk, beforeStart: () => Directory.Move(m_cloud, away));
        PlayOn(levels: 1);
        StartAt(c_laptop);
        Assert.Equal((level + 2, false), (Friend.Level, IsAsked));
        PlayOn(levels: 2);
        StartAt(c_desk, beforeStart: () => Directory.Move(away, m_cloud));
        Assert.Equal((level + 3, false), (Friend.Level, IsAsked));
        StartAt(c_laptop);
        Assert.Equal((level + 4, true), (Friend.Level, IsAsked));
        Decide(keepsCloud: true);
        Assert.Equal(level + 3, Friend.Level);

        // What was given up last can be played again.
        StartAt(c_laptop, beforeStart: () => File.Move(
            Path.Combine(m_game.Folder, OtherGame.FILE), Path.Combine(m_game.Folder, "CoreSave.sav"), overwrite: true));
        Assert.Equal((level + 4, true), (Friend.Level, IsAsked));
    }

    private void PlayOn(int levels)
    {
        Friend.LevelUp(levels);
        m_game.Stage.Input.Feed(new WindowEvent(WindowEventKind.KeyUp) { Key = Key.Space });
        m_game.Stage.Step();
    }

    /// <summary>Leaves the computer where the player is, and comes to one an hour later.</summary>
    private void StartAt(string computer, bool isKilled = false, Action? beforeStart = null)
    {
        if (!isKilled)
            m_game.Stage.Notices.Quit();
        beforeStart?.Invoke();
        m_game.Clock.Advance(3600);
        m_game.Folder = Directory.CreateDirectory(Path.Combine(m_root, computer)).FullName;
        m_hasLooked = false;
        m_game.ReturnAfterCrash();
        WaitFor(() => m_hasLooked || IsAsked);
    }

    private void Upload()
    {
        m_hasUploaded = false;
        GameCloudSaveManager.Instance.AttemptSaveNow(forceNow: true);
        WaitFor(() => m_hasUploaded);
    }

    private void Decide(bool keepsCloud)
    {
        m_hasUploaded = false;
        if (keepsCloud)
            GameCloudSaveManager.Instance.OnUseCloud();
        else
            GameCloudSaveManager.Instance.OnUseLocal();
        m_game.PlayUntil(() => !m_game.App.IsBooting && !CloudSaveManager.Platform.IsResolvingConflict);
    }

    /// <summary>Files take their time, but the game's clock stands still meanwhile.</summary>
    private void WaitFor(Func<bool> holds) => Assert.True(SpinWait.SpinUntil(() =>
    {
        m_game.Stage.Step();
        return holds();
    }, TimeSpan.FromSeconds(20)));

    private double TrophiesGivenUp()
    {
        var save = new KeyValueSave(new KeyValueSaveFileStream(Path.GetFileNameWithoutExtension(OtherGame.FILE), m_game.Folder));
        return new ClickerPlayerProfileSave(save).ClickerPlayerProfileProgression.WorldProgression;
    }
}
