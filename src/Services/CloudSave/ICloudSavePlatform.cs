using System.Collections;

namespace CrumbClub.Services;

/// <summary>Keeps the player's saved game somewhere else than on this computer.</summary>
public interface ICloudSavePlatform
{
    /// <summary>Raised with the saved game that goes on: the winner of a conflict, or one loaded without asking.</summary>
    event Action<CloudProfile> OnCloudConflictResolved;

    event Action OnCloudSaveChanged;

    event Action<UploadResult> OnUploadEnded;

    /// <summary>The player is choosing between two saved games.</summary>
    bool IsResolvingConflict { get; }

    /// <summary>This game goes on: nobody is being asked, and no answer of the cloud is awaited that could lead to a question.</summary>
    bool IsSettled { get; }

    /// <summary>The player has pressed something since the last copy, or that copy hasn't reached the cloud.</summary>
    bool HasNews { get; }

    /// <summary>When the player last pressed something in this game, other than to answer a question; null if not since it was opened.</summary>
    DateTime? LastPress { get; }

    void Initialise();

    /// <summary>Starts to look for a saved game that differs from ours.</summary>
    IEnumerator Load();

    void SaveCurrent();

    /// <summary>The copy that the player chose in the cloud has been loaded, and is this game from now on.</summary>
    void GoOnWith(ICloudSaveIdentifier copy);

    /// <summary>Goes on in the folder that the player has chosen.</summary>
    void MoveToChosenFolder();

    /// <summary>The last chance to upload; returns once it is done or given up.</summary>
    void SaveBeforeQuit();
}
