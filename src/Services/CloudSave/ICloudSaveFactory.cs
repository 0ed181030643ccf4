namespace CrumbClub.Services;

/// <summary>What cloud saving needs to know of the game.</summary>
public interface ICloudSaveFactory
{
    ICloudSaveIdentifier CreateIdentifierFromGame();

    ICloudSaveIdentifier CreateBlankIdentifier();

    /// <summary>The whole save as it is now.</summary>
    byte[] GetCurrentProfileData();

    string GetSaveDescription();

    /// <summary>Has the player choose; returns at once. Null means that nobody could be asked.</summary>
    void ShowConflictResolution(CloudProfile local, CloudProfile server, Action<CloudProfile?> onSelected);

    /// <summary>The question is on the screen, so whoever presses something answers it.</summary>
    bool IsAsking { get; }

    bool IsQuitting { get; }

    /// <summary>Saving must wait: the game is loading, or in the middle of a change that is saved as a whole.</summary>
    bool IsHeldBack { get; }

    /// <summary>A picture that stands for the saved game, as PNG.</summary>
    byte[] GetSaveImage();
}
