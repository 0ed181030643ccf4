namespace CrumbClub.SaveStore;

/// <summary>Knows whether anything in it changed since its last save.</summary>
public interface IKVSTrackModifications
{
    bool IsModified { get; set; }
}
