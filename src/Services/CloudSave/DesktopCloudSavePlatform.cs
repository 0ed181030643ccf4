using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>
/// Keeps one saved game in the player's cloud folder, with one file operation at a time. A copy is overwritten only if the
/// local save contains it or the player decided against it; otherwise the player is asked.
/// </summary>
public sealed partial class DesktopCloudSavePlatform : ACloudSavePlatform
{
    /// <summary>Key of the last cloud copy that may be overwritten. It is stored in every save, so it can't be renamed.</summary>
    private const string SAVE_KEY = "AndroidCloudSavePlatform.LastUploadedCloudSave";

    /// <summary>
    /// Key of the last upload started to each folder. The game may quit before an upload is confirmed, and the player may
    /// return to an earlier folder.
    /// </summary>
    private const string c_startedKey = "AndroidCloudSavePlatform.StartedCloudSaves";

    private const int c_mostStarted = 50;

    /// <summary>A disk that doesn't answer for so long counts as gone.</summary>
    private const double c_patience = 60;

    private static readonly TimeSpan s_patienceOnQuit = TimeSpan.FromSeconds(3);

    private SavedGame? m_currentProfile;
    private bool m_mustMove;
    private bool m_hasMoved;
    private bool m_isUnanswered;
    private TimeSpan? m_profileTimestamp;
    private Task? m_running;

    public ISavedGames SavedGames { get; internal set; } = null!;

    /// <summary>The last file operation.</summary>
    public Task Running => m_running ?? Task.CompletedTask;

    private static string FileName => Parameters.BundleIdentifier;

    private static List<object?> StartedCopies =>
        JSON.Deserialise(DefaultSave.Instance.GetString(c_startedKey, "")) as List<object?> ?? [];

    public override void Initialise() => SavedGames = CloudFolder.Open();

    public override void MoveToChosenFolder()
    {
        m_mustMove = true;
        MoveWhenIdle();
    }

    public override IEnumerator Load()
    {
        AddTask(new LoadTask(this));
        yield break;
    }

    public override void SaveCurrent() => AddTask(new SaveTask(this));

    /// <summary>Uploads before the game ends, unless that would write over something that the player hasn't seen.</summary>
    public override void SaveBeforeQuit()
    {
        Destroyed = true;
        // What is being written should get to its end.
        if (m_running?.Wait(s_patienceOnQuit) == false)
            return;
        if (!MayWriteOver || IsResolvingConflict || m_tasks.Exists(static task => task.CurrentState != State.Finished))
            return;

        var upload = Capture();
        var answer = Commit(upload);
        if (answer.Wait(s_patienceOnQuit))
            OnUploaded(upload, answer.GetAwaiter().GetResult());
    }

    public override Sequence ShowSaveSelectionUI() => StartSequence(LoadGameFromUI());

    public override bool IsExecutingTasks() => m_tasks.Count > 0;

    public override void DeleteAllSaves()
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.DeleteAllSaves");
        AddTask(new DeleteTask(this));
    }

    public override void StoreLocalReference(ICloudSaveIdentifier identifier) =>
        DefaultSave.Instance.SetString(SAVE_KEY, JSON.Serialise(identifier.ToDictionary()));

    protected override void OnConflictResolved(CloudProfile selectedProfile)
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.OnConflictResolved: Profile chosen: {0}", selectedProfile);
        if (selectedProfile.IsLocal)
        {
            CloudSaveLog.Log("AndroidCloudSavePlatform.OnConflictResolved: User chose local data, upload to Google immediately");
            // An upload that ran into the conflict continues by itself.
            if (!m_tasks.Exists(static task => task is SaveTask { CurrentState: State.Started }))
                SaveCurrent();
        }
        else
        {
            // Until the chosen save is loaded, an upload would overwrite it in the cloud with the rejected one.
            m_tasks.RemoveAll(static task => task is SaveTask { CurrentState: State.NotStarted });
            foreach (var upload in m_tasks.OfType<SaveTask>())
                upload.IsOutdated = true;
        }

        base.OnConflictResolved(selectedProfile);
    }

    protected override bool IsOutgrown(ICloudSaveIdentifier copy) => StartedCopies
        .Append(JSON.Deserialise(DefaultSave.Instance.GetString(SAVE_KEY, "")))
        .Any(known => CloudProfile.ReadIdentifier(known)?.IsSameCopy(copy) == true);

    /// <summary>
    /// Snapshots the game for an upload. The save on disk names the upload first, in case the game is killed before it is
    /// confirmed.
    /// </summary>
    private CloudProfile Capture()
    {
        var identifier = Factory.CreateIdentifierFromGame();
        var started = StartedCopies;
        // An unconfirmed upload may still arrive, and its identifier must be known then.
        if (started.Count > 0 && !m_hasMoved && !m_isUnanswered)
            started.RemoveAt(started.Count - 1);
        started.Add(identifier.ToDictionary());
        started.RemoveRange(0, Math.Max(0, started.Count - c_mostStarted));
        (m_hasMoved, m_isUnanswered) = (false, true);
        DefaultSave.Instance.SetString(c_startedKey, JSON.Serialise(started));
        return new CloudProfile(Factory.GetCurrentProfileData(), identifier, isLocal: true);
    }

    private IEnumerator Await(Task answer)
    {
        m_running = answer;
        var end = Stage.Time.RealNow + c_patience;
        while (!answer.IsCompleted && Stage.Time.RealNow < end)
            yield return null;
    }
}
