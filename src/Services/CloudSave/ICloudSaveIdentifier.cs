namespace CrumbClub.Services;

/// <summary>A few values that tell one saved game from another.</summary>
public interface ICloudSaveIdentifier
{
    /// <summary>0 for the same saved game, otherwise which of the two is ahead.</summary>
    int CompareTo(ICloudSaveIdentifier other);

    Dictionary<string, object?> ToDictionary();

    /// <summary>Takes over what is there and keeps the rest.</summary>
    void PopulateFromData(Dictionary<string, object?> data);
}
