using System.Collections;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>Decides between the saved game here and the one found elsewhere, the same way for every place.</summary>
public abstract class ACloudSavePlatform : Component, ICloudSavePlatform
{
    /// <summary>The preference that remembers whose saved game was taken last. No saved game can replace it.</summary>
    public const string USER_KEY = "CloudSavePlatform.LastUserID";

    private bool m_isResolvingConflict;

    public event Action<CloudProfile>? OnCloudConflictResolved;

    public event Action? OnCloudSaveChanged;

    public event Action<bool>? OnUploadEnded;

    public virtual bool IsResolvingConflict => m_isResolvingConflict;

    /// <summary>It stopped because the game ends.</summary>
    public bool Destroyed { get; protected set; }

    /// <summary>The account whose saved games these are; empty without one.</summary>
    protected virtual string LocalUserId => "";

    protected static ICloudSaveFactory Factory => CloudSaveManager.Factory;

    public abstract void Initialise();

    public abstract IEnumerator Load();

    public abstract void SaveCurrent();

    public virtual void SaveBeforeQuit()
    {
    }

    public virtual void StoreLocalReference(ICloudSaveIdentifier identifier)
    {
    }

    public virtual void MoveToChosenFolder()
    {
    }

    /// <summary>Has the player choose among all saved games that are kept there.</summary>
    public virtual Sequence? ShowSaveSelectionUI() => null;

    public virtual bool IsExecutingTasks() => false;

    public virtual void DeleteAllSaves()
    {
        CloudSaveLog.Log("Deleting all cloud saves.");
        PlayerPreferences.Delete(USER_KEY);
    }

    /// <summary>Decides what a saved game from elsewhere means for the one that is being played.</summary>
    public IEnumerator ResolveServerData(CloudProfile? serverProfile)
    {
        var server = serverProfile is { IsValid: true } ? serverProfile : null;
        var local = CaptureLocal(server);
        if (server is null)
        {
            if (local.IsValid)
                CloudSaveLog.Log("ResolveServerData: Server profile missing or invalid, keep playing.");
        }
        else if (local.IsValid)
        {
            CloudSaveLog.Log("ResolveServerData: remote and local are valid...");
            if (local.CloudIdentifier!.CompareTo(server.CloudIdentifier!) == 0)
            {
                OnProfilesAgree(server);
                yield break;
            }

            CloudSaveLog.Log("ResolveServerData: ... and are NOT equal. Show prompt");
            yield return ResolveConflict(local, server);
        }
        else if (IsResolvingConflict)
        {
            CloudSaveLog.Log("ResolveServerData: Local save is missing or invalid, and waiting for another conflict resolution, show prompt.");
            yield return ResolveConflict(null, server);
        }
        else
        {
            CloudSaveLog.Log("ResolveServerData: Local save is missing or invalid, load server profile.");
            OnConflictResolved(server);
            FireCloudSaveChanged();
        }
    }

    /// <summary>Has the player choose, one question at a time.</summary>
    protected IEnumerator ResolveConflict(CloudProfile? local, CloudProfile server)
    {
        while (m_isResolvingConflict)
            yield return null;

        m_isResolvingConflict = true;
        try
        {
            CloudSaveLog.Log("Handing off to factory to do UI.");
            CloudProfile? selected = null;
            var isAnswered = false;
            Factory.ShowConflictResolution(local, server, profile => (selected, isAnswered) = (profile, true));
            while (!isAnswered)
                yield return null;
            if (selected is null)
                yield break;
            CloudSaveLog.Log("User has selected a save file: \n{0}", selected);
            OnConflictResolved(selected);
            FireCloudSaveChanged();
        }
        finally
        {
            // Uploads are held back as long as this is set.
            m_isResolvingConflict = false;
        }
    }

    protected virtual void OnConflictResolved(CloudProfile selectedProfile)
    {
        if (!selectedProfile.IsLocal && LocalUserId.Length > 0)
        {
            CloudSaveLog.Log("Saving platform user {0}", LocalUserId);
            PlayerPreferences.SetString(USER_KEY, LocalUserId);
            PlayerPreferences.Save();
        }

        FireCloudConflictResolved(selectedProfile);
    }

    /// <summary>The cloud has had that game, so that nothing is lost with the one here.</summary>
    protected virtual bool HasArrived(ICloudSaveIdentifier identifier) => true;

    /// <summary>The saved game elsewhere is the one that is being played.</summary>
    protected virtual void OnProfilesAgree(CloudProfile serverProfile)
    {
    }

    protected void FireCloudSaveChanged() => OnCloudSaveChanged?.Invoke();

    protected void FireUploadEnded(bool hasArrived) => OnUploadEnded?.Invoke(hasArrived);

    protected void FireCloudConflictResolved(CloudProfile profile) => OnCloudConflictResolved?.Invoke(profile);

    /// <summary>The game on this computer, without its save when that belongs to another account, which has it.</summary>
    private CloudProfile CaptureLocal(CloudProfile? server)
    {
        var lastUser = PlayerPreferences.GetString(USER_KEY) ?? "";
        var identifier = Factory.CreateIdentifierFromGame();
        var hasUserChanged = server is not null && LocalUserId.Length > 0 && lastUser.Length > 0 && lastUser != LocalUserId
            && HasArrived(identifier);
        if (hasUserChanged)
            CloudSaveLog.Log("Ignoring local save as platform user has changed and a cloud save is available.");
        var data = hasUserChanged ? null : Factory.GetCurrentProfileData();
        return new CloudProfile(data, identifier, isLocal: true);
    }
}
