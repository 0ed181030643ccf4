using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>
/// Takes a copy of the game to the player's cloud folder from time to time, and asks which game to keep when another one
/// is found there.
/// </summary>
public sealed class GameCloudSaveManager : Singleton<GameCloudSaveManager>
{
    private const double AUTO_SAVE_FREQUENCY = 360;

    private double m_lastCloudSaveSyncTime = -1;
    private bool m_isWantedNow;
    private bool m_isAsked;
    private bool m_hasToldOfTrouble;

    public bool IsInitialised { get; private set; }

    /// <summary>The player waits for a copy to arrive.</summary>
    public bool IsAwaited => m_isAsked;

    /// <summary>What the player is being asked.</summary>
    public CloudConflict? CurrentConflict
    {
        get;
        private set
        {
            field = value;
            ProfileManager.Instance?.KeepLastPlayed(isChoosing: value is not null);
        }
    }

    /// <summary>The picture of the saved game in the cloud folder, as PNG; empty unless the program sets one.</summary>
    public Lazy<byte[]> CoverImage { get; set; } = new([]);

    /// <summary>
    /// Asks the player for a folder. The callback gets null if no dialog can be shown, and isn't called if the player
    /// cancels.
    /// </summary>
    public Action<Action<string?>> AskForFolder { get; set; } = SystemDialog.AskForFolder;

    private static bool IsHeldBack => !CloudSaveManager.HasInstance || CloudSaveManager.Platform.IsResolvingConflict
        || CloudSaveManager.Factory.IsHeldBack;

    private double Now => Stage.Clock.Seconds;

    /// <summary>Begins to look after the cloud folder; once in each run of the game.</summary>
    public void Initialise()
    {
        Application.ApplicationPaused += OnApplicationPaused;
        Application.ApplicationQuit += OnQuit;
        if (!CloudSaveManager.HasInstance)
            CloudSaveManager.InitialiseInstance(new GameCloudSaveFactory());
        CloudSaveManager.Platform.OnCloudConflictResolved += OnCloudConflictResolved;
        CloudSaveManager.Platform.OnUploadEnded += OnUploadEnded;
        Log.Info(LogID.GAME_CORE, "Doing platform load");
        StartSequence(CloudSaveManager.Platform.Load());
        m_lastCloudSaveSyncTime = Now;
        IsInitialised = true;
    }

    /// <summary>
    /// The player wants a copy in the cloud now. This asks where that is, the first time and when the folder is gone. A toast
    /// tells how it went.
    /// </summary>
    public void SaveToCloudFolder()
    {
        if (!IsInitialised)
            return;
        if (CloudFolder.IsChosen)
            m_isWantedNow = m_isAsked = true;
        else
            AskForFolder(OnFolderChosen);
    }

    /// <summary>Uploads when it is time, or at once.</summary>
    public void AttemptSaveNow(bool forceNow)
    {
        if (!IsInitialised)
            return;
        if (IsHeldBack)
            m_lastCloudSaveSyncTime = Now;
        else if (m_lastCloudSaveSyncTime >= 0 && (forceNow || Now - m_lastCloudSaveSyncTime > AUTO_SAVE_FREQUENCY))
            SaveToCloud();
    }

    public void ShowConflictResolution(CloudProfile local, CloudProfile server, Action<CloudProfile?> onSelected, CloudSource source)
    {
        Log.Info(LogID.GAME_CORE, "CLOUDSAVE: ShowConflictResolution()");
        CurrentConflict = new CloudConflict(local, server, profile =>
        {
            CurrentConflict = null;
            onSelected(profile);
        }, source);
        StartSequence(OpenQuestion(SceneStateManager.Instance!, onSelected));
    }

    public void OnUseLocal() => Use(CurrentConflict?.LocalProfile);

    public void OnUseCloud() => Use(CurrentConflict?.ServerProfile);

    protected override void OnUpdate() => AttemptSaveNow(m_isWantedNow);

    /// <summary>Uploads wait for the answer, so a question whose screen can't be opened is called off.</summary>
    private IEnumerator OpenQuestion(SceneStateManager screens, Action<CloudProfile?> onSelected)
    {
        var conflict = CurrentConflict;
        yield return screens.StartSequence(screens.LoadRoutine(SceneName.ProfileConflict));
        if (screens.GetScene(SceneName.ProfileConflict) is null || screens.IsSceneLoaded(SceneName.ProfileConflict) || CurrentConflict != conflict)
            yield break;
        CurrentConflict = null;
        onSelected(null);
    }

    private void Use(CloudProfile? profile)
    {
        if (profile is null)
            return;
        if (profile.IsLocal)
            OtherGame.Keep(CurrentConflict!.ServerProfile.ProfileSaveData!);
        // Unload the screen first: the callback may load another saved game, which unloads all screens.
        SceneStateManager.Instance!.Unload(SceneName.ProfileConflict);
        CurrentConflict!.OnSelectedCallback(profile);
    }

    private void SaveToCloud()
    {
        if (IsHeldBack)
            return;
        m_lastCloudSaveSyncTime = Now;
        m_isWantedNow = false;
        try
        {
            CloudSaveManager.Platform.SaveCurrent();
            Log.Info(LogID.GAME_CORE, "CLOUDSAVE: Saving to cloud");
        }
        catch (Exception fault)
        {
            Log.Exception(LogID.GAME_CORE, "There is no copy to save to the cloud: {0}", fault);
            OnUploadEnded(hasArrived: false);
        }
    }

    private void OnFolderChosen(string? folder)
    {
        if (folder is not null)
        {
            CloudFolder.Choose(folder);
            CloudSaveManager.Platform.MoveToChosenFolder();
        }

        // Without a dialog there is no use in trying the same missing folder again.
        m_isWantedNow = m_isAsked = folder is not null || !CloudFolder.IsChosen;
    }

    private void OnUploadEnded(bool hasArrived)
    {
        var wasAsked = m_isAsked;
        m_isAsked = false;
        if (hasArrived && wasAsked)
            Toasts.Show(LocalizationUtil.GetLocalization(CloudFolder.IsChosen ? "CloudSavedToast" : "CloudBesideToast"), "icon_cloud");
        else if (!hasArrived && (wasAsked || !m_hasToldOfTrouble))
            Toasts.Show(LocalizationUtil.GetLocalization("CloudMissingToast"), "icon_offline");
        m_hasToldOfTrouble |= !hasArrived;
        if (!hasArrived && wasAsked)
            _ = AskWhenFolderIsGone();
    }

    private async Task AskWhenFolderIsGone()
    {
        if (await CloudFolder.IsGone())
            AskForFolder(OnFolderChosen);
    }

    private void OnApplicationPaused(bool isPaused)
    {
        if (!isPaused)
            SaveToCloud();
        m_lastCloudSaveSyncTime = Now;
    }

    private void OnQuit()
    {
        if (!IsHeldBack)
            CloudSaveManager.Platform.SaveBeforeQuit();
    }

    private void OnCloudConflictResolved(CloudProfile profile)
    {
        Log.Info(LogID.GAME_CORE, "CLOUDSAVE: OnCloudConflictResolved()");
        if (profile.IsLocal)
            return;
        Log.Info(LogID.GAME_CORE, "Cloud save conflict resolved (loading profile: {0})", profile);
        // The cloud has this game already.
        m_isWantedNow = m_isAsked = false;
        // Only a save that can be read replaces this game, which is then kept beside it.
        if (DefaultSave.Instance.CanLoadFrom(new SaveFileMemoryStream(new MemoryStream(profile.ProfileSaveData!))))
        {
            OtherGame.Keep(CloudSaveManager.Factory.GetCurrentProfileData());
            App.GameEventManager.OnCloudSaveLoaded += () => OnCloudSaveLoaded(profile);
        }

        App.Instance!.Begin(profile.ProfileSaveData);
    }

    private void OnCloudSaveLoaded(CloudProfile profile)
    {
        // The loaded save was written before this copy was uploaded, so it doesn't refer to it yet.
        CloudSaveManager.Platform.StoreLocalReference(profile.CloudIdentifier!);
        StartSequence(TellWhenOpen());
    }

    private IEnumerator TellWhenOpen()
    {
        yield return null;
        while (App.Instance!.IsBooting)
            yield return null;
        Toasts.Show(LocalizationUtil.GetLocalization("CloudNewerToast"));
    }
}
