namespace CrumbClub.SaveStore;

/// <summary>Where a store keeps its records: the save file, or a block of bytes for the cloud.</summary>
public interface IKeyValueSaveFileStream
{
    IKeyValueSaveReader OpenRead();

    IKeyValueSaveReader OpenBackupRead();

    /// <summary>A writer for a complete new set of records.</summary>
    IKeyValueSaveWriter OpenWrite();

    bool Exists { get; }

    bool BackupExists { get; }

    void DeleteFile();

    /// <summary>Keeps a copy of damaged data out of the way of later saves, for a rescue by hand.</summary>
    void SetAside()
    {
    }
}
