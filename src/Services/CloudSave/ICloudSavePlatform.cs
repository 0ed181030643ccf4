using System.Collections;

namespace CrumbClub.Services;

/// <summary>Keeps the player's saved game somewhere else than on this computer.</summary>
public interface ICloudSavePlatform
{
    /// <summary>Raised with the saved game that goes on: the winner of a conflict, or one loaded without asking.</summary>
    event Action<CloudProfile> OnCloudConflictResolved;

    event Action OnCloudSaveChanged;

    /// <summary>Raised after each attempt to upload, with whether it arrived.</summary>
    event Action<bool> OnUploadEnded;

    /// <summary>The player is choosing between two saved games.</summary>
    bool IsResolvingConflict { get; }

    void Initialise();

    /// <summary>Starts to look for a saved game that differs from ours.</summary>
    IEnumerator Load();

    void SaveCurrent();

    /// <summary>
    /// Records which copy the cloud holds. Needed after loading a save from the cloud, which only knows the copy before it.
    /// </summary>
    void StoreLocalReference(ICloudSaveIdentifier identifier);

    /// <summary>Goes on in the folder that the player has chosen.</summary>
    void MoveToChosenFolder();

    /// <summary>The last chance to upload; returns once it is done or given up.</summary>
    void SaveBeforeQuit();
}
