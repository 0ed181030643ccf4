using System.Collections;
using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

// The question which of two games goes on, and what follows from the answer.
public sealed partial class GameCloudSaveManager
{
    /// <summary>What the player is being asked.</summary>
    public CloudConflict? CurrentConflict
    {
        get;
        private set
        {
            field = value;
            ProfileManager.Instance?.KeepLastPlayed(isChoosing: value is not null, CloudSaveManager.Platform.LastPress);
        }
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
        if (profile.IsLocal && !KeepOther(CurrentConflict!.ServerProfile.ProfileSaveData!))
            profile = null;
        // Unload the screen first: the callback may load another saved game, which unloads all screens.
        SceneStateManager.Instance!.Unload(SceneName.ProfileConflict);
        CurrentConflict!.OnSelectedCallback(profile);
    }

    /// <summary>
    /// Keeps the game that is given up. If that fails the player has to hear of it, and nothing may be replaced: the question
    /// comes again with the next copy.
    /// </summary>
    private bool KeepOther(byte[] save)
    {
        if (OtherGame.Keep(save))
            return true;
        m_isWantedNow = m_isAsked = false;
        App.Instance!.Tell("ConflictHeader", LocalizationUtil.GetLocalization("ConflictUnkept"));
        return false;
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
            if (!KeepOther(CloudSaveManager.Factory.GetCurrentProfileData()))
                return;
            App.GameEventManager.OnCloudSaveLoaded += () => OnCloudSaveLoaded(profile);
        }

        App.Instance!.Begin(profile.ProfileSaveData);
    }

    private void OnCloudSaveLoaded(CloudProfile profile)
    {
        CloudSaveManager.Platform.GoOnWith(profile.CloudIdentifier!);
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
