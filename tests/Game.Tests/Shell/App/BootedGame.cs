using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Localisation;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>The game as it boots, with all its managers and no screens, in a folder of its own. It can be started again.</summary>
internal sealed class BootedGame : IDisposable
{
    private const double c_frame = 1 / 30.0;
    private const string c_language = "english";

    private readonly string m_temporary = Directory.CreateTempSubdirectory("save").FullName;

    public BootedGame()
    {
        Folder = m_temporary;
        Open();
        AlertView.CreatePlatform = static () => new HeardAlerts();
        HeardAlerts.Texts.Clear();
    }

    /// <summary>The save folder. Another one is another computer, from the next start on.</summary>
    public string Folder { get; set; }

    public ManualClock Clock { get; } = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));

    /// <summary>Prepares each run before the game boots.</summary>
    public Action? Opened { get; set; }

    public Stage Stage { get; private set; } = null!;

    public App App { get; private set; } = null!;

    public static Wallet Wallet => ProfileManager.Instance!.Wallet;

    public static double Coins => Wallet.GetCurrency(CurrencyType.Soft).Value;

    public static double Gems => Wallet.GetCurrency(CurrencyType.Premium).Value;

    public void Boot(byte[]? otherGame = null)
    {
        App.Begin(otherGame);
        PlayUntil(() => !App.IsBooting);
        SpeakEnglish();
    }

    /// <summary>The player closes the window and comes back, at once or later.</summary>
    public void CloseAndReturn(double secondsLater = 0)
    {
        Stage.Notices.Quit();
        Clock.Advance(secondsLater);
        ReturnAfterCrash();
    }

    /// <summary>The game ends without a word.</summary>
    public void ReturnAfterCrash()
    {
        Stage.Dispose();
        Open();
        Boot();
    }

    public void Play(double seconds)
    {
        for (var played = 0.0; played < seconds; played += c_frame)
        {
            Clock.Advance(c_frame);
            Stage.Step();
        }
    }

    public void PlayUntil(Func<bool> isReached)
    {
        for (var frame = 0; frame < 900; frame++)
        {
            Play(c_frame);
            if (isReached())
                return;
        }

        Assert.Fail("It takes too long.");
    }

    public void Dispose()
    {
        Stage.Dispose();
        Directory.Delete(m_temporary, recursive: true);
    }

    /// <summary>Whatever the language of the machine that tests.</summary>
    private void SpeakEnglish()
    {
        var languages = LocalisationManager.Instance;
        if (languages.CurrentLanguage == c_language)
            return;
        var change = languages.ChangeLanguage(c_language);
        PlayUntil(() => change.IsCompleted);
        languages.SaveLanguageSetting();
    }

    private void Open()
    {
        DefaultSave.Restart(Folder);
        Stage = new Stage(Clock, new Random(7));
        App = new SceneObject("App").Add<App>();
        App.Scenes = [];
        Opened?.Invoke();
        if (!CloudSaveManager.HasInstance)
            CloudSaveManager.InitialiseInstance<EmptyCloudSavePlatform>(new GameCloudSaveFactory());
    }
}
