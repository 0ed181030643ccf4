using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

// Opening the saved game, comparing it with what we know, and uploading over it.
public sealed partial class DesktopCloudSavePlatform
{
    /// <summary>The cloud copy was read and may be overwritten: the local save contains it, or the player decided against it.</summary>
    private bool MayWriteOver => m_currentProfile is not null && !IsForeign(m_currentProfile);

    private IEnumerator Open()
    {
        m_currentProfile = null;
        var answer = SavedGames.Open(FileName);
        yield return Await(answer);
        var opened = answer.IsCompletedSuccessfully ? answer.GetAwaiter().GetResult() : null;
        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpened status: {0}", opened is not null);
        if (opened is null)
        {
            TellUploadEnded(false);
            yield break;
        }

        var found = new SavedGame(opened.Original);
        if (opened.Unmerged is { } unmerged)
        {
            found = ChooseVersion(found, new SavedGame(unmerged));
            yield return Await(SavedGames.Choose(FileName, found.Version));
        }

        m_profileTimestamp ??= found.Metadata.PlayedTime;
        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: Data read: \n{0}", found);
        m_currentProfile = found;
        if (!MayWriteOver)
        {
            CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: LastSavedProfile does not MATCH - conflict.");
            yield return ResolveServerData(found.Profile);
        }
        else if (found.IsValid)
        {
            CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: LastSavedProfile is a match to loaded profile");
            StoreLocalReference(found.Profile!.CloudIdentifier!);
        }
    }

    /// <summary>
    /// Chooses the version that the player is asked about: the one that the local save doesn't contain. If it contains
    /// neither, that is the more advanced one, and the other is kept in the save folder.
    /// </summary>
    private SavedGame ChooseVersion(SavedGame original, SavedGame unmerged)
    {
        CloudSaveLog.Log("CloudSaveManager.ResolveConflict:\noriginal: {0}\nunmerged: {1}", original, unmerged);
        var (isOriginalForeign, isUnmergedForeign) = (IsForeign(original), IsForeign(unmerged));
        var choosesUnmerged = isOriginalForeign && isUnmergedForeign
            ? original.Profile!.CloudIdentifier!.CompareTo(unmerged.Profile!.CloudIdentifier!) < 0
            : isUnmergedForeign || (unmerged.IsValid && !original.IsValid);
        CloudSaveLog.Log("CloudSaveManager.ResolveConflict Choosing {0}", choosesUnmerged ? "unmerged" : "original");
        if (isOriginalForeign && isUnmergedForeign)
            OtherGame.Keep((choosesUnmerged ? original : unmerged).Profile!.ProfileSaveData!);
        return choosesUnmerged ? unmerged : original;
    }

    private bool IsForeign(SavedGame version) => version.IsValid && !IsOutgrown(version.Profile!.CloudIdentifier!);

    private IEnumerator LoadGameFromUI()
    {
        CloudSaveLog.Log("CloudSaveManager.ShowUIInternal launching saved game UI");
        var choice = SavedGames.Pick();
        while (!choice.IsCompleted)
            yield return null;
        var picked = choice.IsCompletedSuccessfully ? choice.GetAwaiter().GetResult() : null;
        if (picked is null || IsResolvingConflict || new CloudProfile(picked.Data, isLocal: false) is not { IsValid: true } profile)
            yield break;
        OnConflictResolved(profile);
        CloudSaveLog.Log("AndroidCloudSavePlatform.LoadGameFromUI loading complete");
        FireCloudSaveChanged();
    }

    private IEnumerator SaveInternal(SaveTask task)
    {
        if (!MayWriteOver || !m_currentProfile!.Metadata.IsOpen)
        {
            yield return Open();
            FireCloudSaveChanged();
        }

        yield return Wait.EndOfFrame;
        // While the game holds back local saves, its state can't be uploaded either.
        while (MayWriteOver && Factory.IsHeldBack)
            yield return null;
        if (!MayWriteOver || task.IsOutdated)
            yield break;

        if (TryCapture() is not { } upload)
        {
            TellUploadEnded(false);
            yield break;
        }

        var answer = Commit(upload);
        yield return Await(answer);
        OnUploaded(upload, answer.IsCompletedSuccessfully ? answer.GetAwaiter().GetResult() : null);
    }

    private IEnumerator DeleteInternal()
    {
        // Makes the next upload read the folder again, since the known copy is being deleted.
        m_currentProfile = null;
        var answer = SavedGames.Delete(FileName);
        yield return Await(answer);
        var isDeleted = answer.IsCompletedSuccessfully && answer.GetAwaiter().GetResult();
        CloudSaveLog.Log("AndroidCloudSavePlatform.FetchAllSaves SavesDeleted: {0}", isDeleted ? 1 : 0);
    }

    private CloudProfile? TryCapture()
    {
        try
        {
            return Capture();
        }
        catch (Exception fault)
        {
            Log.Exception(LogID.CLOUD_SAVE, "There is no copy to save to the cloud: {0}", fault);
            return null;
        }
    }

    private Task<SavedGameMetadata?> Commit(CloudProfile upload)
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal: attempting to save: \n{0}", upload);
        var played = m_profileTimestamp.GetValueOrDefault() + TimeSpan.FromSeconds(Math.Truncate(Stage.Time.RealNow));
        var update = new SavedGameMetadata("", Factory.GetSaveDescription(), played, Stage.Clock.UtcNow);
        return SavedGames.Commit(FileName, m_currentProfile!.Metadata, update, Factory.GetSaveImage(), upload.CreateSaveBlob());
    }

    private void OnUploaded(CloudProfile upload, SavedGameMetadata? committed)
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal status: {0}", committed is not null);
        // Another computer may upload from now on, so the next upload must read the file again.
        m_currentProfile = committed is null ? null : new SavedGame(committed, upload);
        if (committed is not null)
        {
            m_isUnanswered = false;
            StoreLocalReference(upload.CloudIdentifier!);
        }
        TellUploadEnded(committed is not null);
    }

    /// <summary>Reports the end of an upload. After a change of folder, only the upload to the new one counts.</summary>
    private void TellUploadEnded(bool hasArrived)
    {
        if (!m_mustMove)
            FireUploadEnded(hasArrived);
    }

    private sealed class SavedGame(SavedGameMetadata metadata, CloudProfile? profile)
    {
        public SavedGame(SavedGameVersion version)
            : this(version.Metadata, version.Data.Length == 0 ? null : new CloudProfile(version.Data, isLocal: false)) =>
            Version = version;

        public SavedGameMetadata Metadata => metadata;

        public CloudProfile? Profile => profile;

        public SavedGameVersion Version { get; } = new(metadata, []);

        public bool IsValid => profile is { IsValid: true };

        public override string ToString() => $"AndroidSavedGame: {profile?.ToString() ?? "null"}";
    }
}
