/*
 * Runs a small game against the desktop cloud save, so that tests can play, upload, load and
 * answer conflicts as a player would. Computer hands itself to CloudSaveManager as the factory,
 * gets its questions through ShowConflictResolution and hears of results through the platform's
 * events. Its methods start an action and then step the stage until a counter or flag shows the
 * outcome. The save and the platform are reached through static members which the constructor sets
 * up, so one computer is in use at a time.
 */
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services.Tests;

/// <summary>A computer on which a game with one number runs, its cloud folder shared with others.</summary>
internal sealed class Computer : IDisposable, ICloudSaveFactory
{
    private readonly ManualClock m_clock = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));
    private readonly Stage m_stage;
    private int m_changes;
    private CloudProfile? m_chosen;

    public Computer(string saveFolder, string cloudFolder)
    {
        m_stage = new Stage(m_clock, new Random(1));
        DefaultSave.Restart(saveFolder);
        // A folder chosen earlier stays, and the argument counts only when there is none.
        if (!CloudFolder.IsChosen)
            CloudFolder.Choose(cloudFolder);
        CloudSaveManager.InitialiseInstance(this);
        // Platform is read from CloudSaveManager, so these subscriptions must follow
        // InitialiseInstance.
        Platform.OnCloudConflictResolved += Take;
        Platform.OnUploadEnded += result => Uploads.Add(result == UploadResult.Arrived);
        Platform.OnCloudSaveChanged += () => m_changes++;
    }

    public int Progress
    {
        get => DefaultSave.Instance.GetInt("progress", 0);
        set
        {
            DefaultSave.Instance.SetInt("progress", value);
            Press();
        }
    }

    public int Account { get; init; }

    public static DesktopCloudSavePlatform Platform => (DesktopCloudSavePlatform)CloudSaveManager.Platform;

    public List<bool> Uploads { get; } = [];

    /// <summary>A chosen game is taken over only at <see cref="FinishLoading"/>.</summary>
    public bool LoadsSlowly { get; set; }

    /// <summary>The question the player hasn't answered yet.</summary>
    public (CloudProfile Local, CloudProfile Server, Action<CloudProfile?> Answer)? Question { get; private set; }

    public int QuestionsAsked { get; private set; }

    public bool IsAsking => Question is not null;

    public bool IsQuitting => false;

    public bool IsHeldBack => false;

    /// <summary>
    /// The new Guid makes two identifiers differ even when account and number are the same.
    /// </summary>
    public ICloudSaveIdentifier CreateIdentifierFromGame() => new NumberIdentifier
    {
        Account = Account,
        Number = Progress,
        Moment = Guid.NewGuid().ToString(),
    };

    public ICloudSaveIdentifier CreateBlankIdentifier() => new NumberIdentifier();

    /// <summary>
    /// Saves to disk first, then copies the same store into memory, in the form that LoadFrom in
    /// Take reads back.
    /// </summary>
    public byte[] GetCurrentProfileData()
    {
        DefaultSave.Instance.Save();
        var stream = new MemoryStream();
        DefaultSave.Instance.SaveTo(new SaveFileMemoryStream(stream));
        return stream.ToArray();
    }

    public string GetSaveDescription() => "noon";

    public byte[] GetSaveImage() => [1];

    public void ShowConflictResolution(CloudProfile local, CloudProfile server, Action<CloudProfile?> onSelected)
    {
        Question = (local, server, onSelected);
        QuestionsAsked++;
    }

    public void Choose(bool cloud)
    {
        var question = Question!.Value;
        // Cleared before the callback runs, so that a new question asked from within it isn't
        // wiped out.
        Question = null;
        question.Answer(cloud ? question.Server : question.Local);
    }

    /// <summary>Looks into the folder, as each start of the game does.</summary>
    public void Load()
    {
        // The counts are taken before the start, as only a change against them ends the wait: a
        // cloud save that changed, a finished upload or a question.
        var (changes, uploads, questions) = (m_changes, Uploads.Count, QuestionsAsked);
        Platform.StartSequence(Platform.Load());
        StepUntil(() => m_changes > changes || Uploads.Count > uploads || QuestionsAsked > questions);
    }

    /// <summary>Uploads, until it is done or the player is asked.</summary>
    public void Upload() => WaitForUpload(Platform.SaveCurrent);

    /// <summary>Uploads to a disk that doesn't answer in time.</summary>
    public void UploadInVain()
    {
        Platform.SaveCurrent();
        StepUntil(() =>
        {
            // Each check moves the game's clock on by 10 s, so a time limit passes without real
            // waiting. The pattern matches once the latest result is a failure, and not while the
            // list is empty.
            m_clock.Advance(10);
            return Uploads is [.., false];
        });
    }

    /// <summary>Answers the question; the game here goes to the cloud at once.</summary>
    public void KeepLocal() => WaitForUpload(() => Answer(Question!.Value.Local));

    public void KeepCloud()
    {
        Answer(Question!.Value.Server);
        StepUntil(() => !Platform.IsResolvingConflict);
    }

    public void FinishLoading()
    {
        // Has to be false before Take, which would otherwise only note the profile and return
        // again. A profile must have been chosen before.
        LoadsSlowly = false;
        Take(m_chosen!);
    }

    /// <summary>The screen that asks can't be opened.</summary>
    public void LeaveQuestion()
    {
        Answer(null);
        StepUntil(() => !Platform.IsResolvingConflict);
    }

    /// <summary>Lets the player choose a file, and waits until the game has done with it.</summary>
    public void PickSavedGame()
    {
        var picking = Platform.ShowSaveSelectionUI();
        StepUntil(() => !picking.IsRunning);
    }

    /// <summary>Whoever plays presses something.</summary>
    private void Press()
    {
        m_stage.Input.Feed(new WindowEvent(WindowEventKind.KeyDown) { Key = Key.Space });
        m_stage.Step();
    }

    /// <summary>
    /// Steps the game before each check and fails the test after 20 s of real time. The game's own
    /// clock stands still meanwhile unless the condition moves it. The extra step at the end lets
    /// work that was waiting for the next frame run.
    /// </summary>
    public void StepUntil(Func<bool> holds)
    {
        Assert.True(SpinWait.SpinUntil(() =>
        {
            m_stage.Step();
            return holds();
        }, TimeSpan.FromSeconds(20)));
        m_stage.Step();
    }

    public void Dispose() => m_stage.Dispose();

    private void WaitForUpload(Action begin)
    {
        var (uploads, questions) = (Uploads.Count, QuestionsAsked);
        begin();
        StepUntil(() => Uploads.Count > uploads || QuestionsAsked > questions);
    }

    private void Answer(CloudProfile? chosen)
    {
        var answer = Question!.Value.Answer;
        Question = null;
        answer(chosen);
    }

    /// <summary>
    /// Handles a resolved conflict. A local choice needs no loading, as its data is already in the
    /// store. A cloud choice is loaded first, and only then is the platform told to go on with its
    /// identifier; with LoadsSlowly both wait for FinishLoading.
    /// </summary>
    private void Take(CloudProfile profile)
    {
        m_chosen = profile;
        if (profile.IsLocal || LoadsSlowly)
            return;
        DefaultSave.Instance.LoadFrom(new SaveFileMemoryStream(new MemoryStream(profile.ProfileSaveData!)));
        Platform.GoOnWith(profile.CloudIdentifier!);
    }
}
