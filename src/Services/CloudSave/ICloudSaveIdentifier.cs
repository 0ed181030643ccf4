namespace CrumbClub.Services;

/// <summary>A few values that tell one saved game from another.</summary>
public interface ICloudSaveIdentifier
{
    /// <summary>How far the game has come.</summary>
    double Progress { get; }

    /// <summary>Which of two saved games is ahead; 0 when neither is.</summary>
    int CompareTo(ICloudSaveIdentifier other);

    Dictionary<string, object?> ToDictionary();

    /// <summary>Reads the values that are present and keeps the others.</summary>
    void PopulateFromData(Dictionary<string, object?> data);
}
