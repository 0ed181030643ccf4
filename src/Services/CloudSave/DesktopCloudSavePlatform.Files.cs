using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

// Opening the saved game, comparing it with what we know, and uploading over it.
public sealed partial class DesktopCloudSavePlatform
{
    /// <summary>The folder is there, and what lies in it has been outgrown, or given up by the player.</summary>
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
    /// Which of two versions the player is to be asked about: one that isn't ours, and of two such the one that is further.
    /// The other of those stays in the save folder.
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
        // What can't be saved on this computer now can't be copied either.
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
        // The next upload has to look first: what it would write over is gone.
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
        // Another computer may upload from now on, so the next upload has to look first.
        m_currentProfile = committed is null ? null : new SavedGame(committed, upload);
        if (committed is not null)
        {
            m_isUnanswered = false;
            StoreLocalReference(upload.CloudIdentifier!);
        }
        TellUploadEnded(committed is not null);
    }

    /// <summary>Whoever has chosen another folder waits for the copy there.</summary>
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
