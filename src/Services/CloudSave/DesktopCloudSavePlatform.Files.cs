using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Services;

// Opening the saved game, comparing it with what we know, and uploading over it.
public sealed partial class DesktopCloudSavePlatform
{
    private IEnumerator Open(SaveTask? upload)
    {
        var answer = SavedGames.Open(FileName);
        yield return Await(answer);
        var opened = answer.IsCompletedSuccessfully ? answer.GetAwaiter().GetResult() : null;
        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpened status: {0}", opened is not null);
        if (opened is null)
            yield break;

        var current = new SavedGame(opened.Original);
        var wasInConflict = false;
        if (opened.Unmerged is { } unmerged)
        {
            current = ChooseVersion(current, new SavedGame(unmerged));
            wasInConflict = current.IsValid && !(upload?.Profile.CloudIdentifier!.CompareTo(current.Profile!.CloudIdentifier!) > 0);
            yield return Await(SavedGames.Choose(FileName, current.Version));
        }

        m_currentProfile = current;
        m_profileTimestamp ??= current.Metadata.PlayedTime;
        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: Data read: \n{0}", current);
        if (!current.IsValid)
            yield break;

        var isKnown = m_forceNoConflictResolution || IsLastUpload(current.Profile!.CloudIdentifier!);
        m_forceNoConflictResolution = false;
        if (isKnown && !wasInConflict)
        {
            CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: LastSavedProfile is a match to loaded profile (or m_forceNoConflictResolution is true)");
            yield break;
        }

        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: LastSavedProfile does not MATCH - conflict.");
        yield return Resolve(current, upload);
    }

    /// <summary>Which of two versions is further; the first when they are equal or neither can be read.</summary>
    private static SavedGame ChooseVersion(SavedGame original, SavedGame unmerged)
    {
        CloudSaveLog.Log("CloudSaveManager.ResolveConflict:\noriginal: {0}\nunmerged: {1}", original, unmerged);
        var isUnmergedBetter = unmerged.IsValid
            && (!original.IsValid || original.Profile!.CloudIdentifier!.CompareTo(unmerged.Profile!.CloudIdentifier!) < 0);
        CloudSaveLog.Log("CloudSaveManager.ResolveConflict Choosing {0}", isUnmergedBetter ? "unmerged" : "original");
        return isUnmergedBetter ? unmerged : original;
    }

    private IEnumerator Resolve(SavedGame found, SaveTask? upload)
    {
        // As long as the player hasn't decided, nobody may write over it: if the question fails, the next upload looks again.
        (m_hasAgreed, m_isSettled, m_currentProfile) = (false, false, null);
        yield return ResolveServerData(found.Profile);
        if (m_isSettled)
            m_currentProfile = found;
        // What was to be uploaded is older than what the player said meanwhile.
        upload?.IsOutdated = !m_hasAgreed;
    }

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

    private IEnumerator SaveInternal(SaveTask upload)
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal: attempting to save: \n{0}", upload.Profile);
        if (m_currentProfile is not { Metadata.IsOpen: true })
        {
            m_currentProfile = null;
            yield return Open(upload);
            FireCloudSaveChanged();
        }

        if (upload.IsOutdated)
            yield break;
        if (m_currentProfile is not { } current)
        {
            CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal: Attempting to save when we have not loaded a valid save. Ignore");
            TellUploadEnded(false);
            yield break;
        }

        if (current.IsValid && m_lastSavedProfile is not null && !IsLastUpload(current.Profile!.CloudIdentifier!))
        {
            CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal: Server data conflict detected");
            yield return Resolve(current, upload);
            yield break;
        }

        yield return Wait.EndOfFrame;
        var answer = Commit(upload);
        yield return Await(answer);
        OnUploaded(upload, answer.IsCompletedSuccessfully ? answer.GetAwaiter().GetResult() : null);
    }

    private Task<SavedGameMetadata?> Commit(SaveTask upload)
    {
        var played = m_profileTimestamp.GetValueOrDefault() + TimeSpan.FromSeconds(Math.Truncate(Stage.Time.RealNow));
        var update = new SavedGameMetadata("", upload.Description, played, Stage.Clock.UtcNow);
        return SavedGames.Commit(
            FileName, m_currentProfile!.Metadata, update, Factory.GetSaveImage(), upload.Profile.CreateSaveBlob());
    }

    private void OnUploaded(SaveTask upload, SavedGameMetadata? committed)
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal status: {0}", committed is not null);
        // Another computer may upload from now on, so the next upload has to look first.
        m_currentProfile = committed is null ? null : new SavedGame(committed, upload.Profile);
        if (committed is not null)
            StoreLocalReference(upload.Profile.CloudIdentifier!);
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
