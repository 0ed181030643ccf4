using System.Collections;

namespace CrumbClub.Services;

// Reading the folder, and finding games in it that this one doesn't know.
public sealed partial class DesktopCloudSavePlatform
{
    /// <summary>The folder was read, and holds no game about which the player would have to be asked.</summary>
    private bool MayWriteOver => m_currentProfile is not null && !FindForeign().Any();

    private IEnumerator Open()
    {
        (m_currentProfile, m_others) = (null, []);
        var answer = SavedGames.Open(FileName);
        yield return Await(answer);
        var opened = answer.IsCompletedSuccessfully ? answer.GetAwaiter().GetResult() : null;
        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpened status: {0}", opened is not null);
        if (opened is null)
        {
            TellUploadEnded(UploadResult.NoFolder);
            yield break;
        }

        var found = new SavedGame(opened.Original);
        var others = new List<SavedGame>();
        foreach (var other in opened.Others)
        {
            // Reading a saved game takes a moment, and a folder's service may have left many.
            yield return null;
            others.Add(new SavedGame(other));
        }

        m_profileTimestamp ??= found.Metadata.PlayedTime;
        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: Data read: \n{0}", found);
        (m_currentProfile, m_others) = (found, [.. others.Where(static other => other.IsValid)]);
        HasNews |= !m_others.Prepend(found).Any(static version => version.IsValid && Book.IsLast(version.Identifier));
        List<SavedGame> foreign = [.. FindForeign()];
        if (foreign.Count > 0)
        {
            CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: LastSavedProfile does not MATCH - conflict.");
            var chosen = ChooseVersion(foreign);
            m_askedAbout = [.. foreign.Select(static version => version.Identifier)];
            yield return ResolveServerData(chosen.Profile);
        }
        else if (found.IsValid && IsOutgrown(found.Identifier))
        {
            CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpenedInternal: LastSavedProfile is a match to loaded profile");
            StoreLocalReference(found.Identifier);
        }
    }

    /// <summary>
    /// The games in the folder that this one doesn't know. What lies beside the saved game may be an old copy of this one,
    /// but the saved game itself is asked about even then: perhaps the player has put it back there.
    /// </summary>
    private IEnumerable<SavedGame> FindForeign()
    {
        if (m_currentProfile is { IsValid: true } found && !IsOutgrown(found.Identifier) && !Book.HasPassedOver(found.Identifier))
            yield return found;
        foreach (var other in m_others)
        {
            if (!IsOldCopy(other) && !Book.HasPassedOver(other.Identifier))
                yield return other;
        }
    }

    private bool IsOldCopy(SavedGame other) => IsOutgrown(other.Identifier) || Book.CameOutOf(other.Identifier);

    /// <summary>Chooses the version that the player is asked about: the one with the most progress. The others stay where they are.</summary>
    private static SavedGame ChooseVersion(List<SavedGame> versions)
    {
        var chosen = versions.OrderByDescending(static version => version.Identifier.Progress)
            .ThenByDescending(static version => version.Profile!.LastSavedAt).First();
        CloudSaveLog.Log("CloudSaveManager.ResolveConflict Choosing {0} of {1}", chosen, versions.Count);
        return chosen;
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

        /// <summary>Only valid ones have it.</summary>
        public ICloudSaveIdentifier Identifier => profile!.CloudIdentifier!;

        public override string ToString() => $"AndroidSavedGame: {profile?.ToString() ?? "null"}";
    }
}
