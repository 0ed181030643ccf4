using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>
/// Keeps one saved game in the player's cloud folder. Only one thing at a time is done there, and what another computer
/// left is never written over without the player's word.
/// </summary>
public sealed partial class DesktopCloudSavePlatform : ACloudSavePlatform
{
    /// <summary>What was uploaded or taken last. The name is part of every save.</summary>
    private const string SAVE_KEY = "AndroidCloudSavePlatform.LastUploadedCloudSave";

    /// <summary>What the last uploads began with: the game may end before it learns that they arrived.</summary>
    private const string c_startedKey = "AndroidCloudSavePlatform.StartedCloudSaves";
    private const int c_startedCount = 4;

    /// <summary>A disk that doesn't answer for so long counts as gone.</summary>
    private const double c_patience = 60;

    private static readonly TimeSpan s_patienceOnQuit = TimeSpan.FromSeconds(3);

    private readonly List<ICloudSaveIdentifier> m_startedProfiles = [];
    private ICloudSaveIdentifier? m_lastSavedProfile;
    private SavedGame? m_currentProfile;
    private bool m_isInitialised;
    private bool m_forceNoConflictResolution;
    private bool m_hasAgreed;
    private bool m_isSettled;
    private bool m_mustMove;
    private TimeSpan? m_profileTimestamp;
    private Task? m_running;

    public ISavedGames SavedGames { get; private set; } = null!;

    protected override string LocalUserId => SavedGames.UserId;

    private static string FileName => Parameters.BundleIdentifier;

    public override void Initialise()
    {
        SavedGames = CloudFolder.Open();
        m_lastSavedProfile = CloudProfile.ReadIdentifier(JSON.Deserialise(DefaultSave.Instance.GetString(SAVE_KEY, "")));
        if (JSON.Deserialise(DefaultSave.Instance.GetString(c_startedKey, "")) is List<object?> started)
            m_startedProfiles.AddRange(started.Select(CloudProfile.ReadIdentifier).OfType<ICloudSaveIdentifier>());
    }

    public override void MoveToChosenFolder()
    {
        m_mustMove = true;
        MoveWhenIdle();
    }

    public override IEnumerator Load()
    {
        CloudSaveLog.Log("CloudSaveManager.Load authenticated: {0}", SavedGames.IsAuthenticated);
        yield return WaitForSignIn();
        if (SavedGames.IsAuthenticated)
            StartSequence(LoadInternal(null));
    }

    public override void SaveCurrent()
    {
        var upload = Capture();
        CloudSaveLog.Log("SaveCurrent (identifier): {0}", upload.Profile.CloudIdentifier);
        if (m_isInitialised && !m_mustMove)
            AddTask(upload);
        else
            StartSequence(LoadThenSave(upload));
    }

    /// <summary>Uploads before the game ends, unless that would write over something that the player hasn't seen.</summary>
    public override void SaveBeforeQuit()
    {
        Destroyed = true;
        // What is being written should get to its end.
        if (m_running?.Wait(s_patienceOnQuit) == false)
            return;
        var isSure = m_isInitialised && !IsResolvingConflict && m_tasks.TrueForAll(static task => task.CurrentState == State.Finished)
            && m_currentProfile is { } current && (!current.IsValid || IsLastUpload(current.Profile!.CloudIdentifier!));
        if (!isSure)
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
        _ = SavedGames.Delete(FileName);
    }

    protected override void OnConflictResolved(CloudProfile selectedProfile)
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.OnConflictResolved: Profile chosen: {0}", selectedProfile);
        m_isSettled = true;
        if (selectedProfile.IsLocal)
        {
            CloudSaveLog.Log("AndroidCloudSavePlatform.OnConflictResolved: User chose local data, upload to Google immediately");
            m_lastSavedProfile = null;
            m_forceNoConflictResolution = true;
            AddTask(new SaveTask(this, selectedProfile, Factory.GetSaveDescription()));
        }
        else
        {
            CloudSaveLog.Log("AndroidCloudSavePlatform.OnConflictResolved: User chose cloud data, update local information");
            // What still waits to be uploaded is the game that the player has just given up.
            m_tasks.RemoveAll(static task => task is SaveTask { CurrentState: State.NotStarted });
            StoreLocalReference(selectedProfile.CloudIdentifier!);
        }

        base.OnConflictResolved(selectedProfile);
    }

    protected override bool HasArrived(ICloudSaveIdentifier identifier) =>
        m_lastSavedProfile is { } last && identifier.CompareTo(last) == 0;

    protected override void OnProfilesAgree(CloudProfile serverProfile)
    {
        m_hasAgreed = m_isSettled = true;
        StoreLocalReference(serverProfile.CloudIdentifier!);
    }

    public override void StoreLocalReference(ICloudSaveIdentifier identifier)
    {
        m_lastSavedProfile = identifier;
        DefaultSave.Instance.SetString(SAVE_KEY, JSON.Serialise(identifier.ToDictionary()));
    }

    private SaveTask Capture()
    {
        var identifier = Factory.CreateIdentifierFromGame();
        m_startedProfiles.Add(identifier);
        if (m_startedProfiles.Count > c_startedCount)
            m_startedProfiles.RemoveAt(0);
        var started = m_startedProfiles.ConvertAll(static profile => profile.ToDictionary());
        DefaultSave.Instance.SetString(c_startedKey, JSON.Serialise(started));
        var profile = new CloudProfile(Factory.GetCurrentProfileData(), identifier, isLocal: true);
        return new SaveTask(this, profile, Factory.GetSaveDescription());
    }

    private bool IsLastUpload(ICloudSaveIdentifier identifier) =>
        HasArrived(identifier) || m_startedProfiles.Exists(started => identifier.CompareTo(started) == 0);

    private IEnumerator WaitForSignIn()
    {
        if (!SavedGames.IsAuthenticated)
            yield return Await(SavedGames.Authenticate());
        if (!SavedGames.IsAuthenticated)
        {
            Log.Error(LogID.CLOUD_SAVE, "NOT AUTHED, NOT Doing platform load");
            FireUploadEnded(false);
        }

        while (!SavedGames.IsAuthenticated && !Factory.IsQuitting)
            yield return null;
        Destroyed |= !SavedGames.IsAuthenticated;
    }

    private IEnumerator Await(Task answer)
    {
        m_running = answer;
        var end = Stage.Time.RealNow + c_patience;
        while (!answer.IsCompleted && Stage.Time.RealNow < end)
            yield return null;
    }
}
