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

    /// <summary>The files with damaged data that were kept, for a rescue by hand.</summary>
    IReadOnlyList<string> KeptAside => [];

    /// <summary>
    /// A writer for records that take the place of damaged ones. Those are kept aside instead of becoming the
    /// backup, and with them the backup if it is damaged as well.
    /// </summary>
    IKeyValueSaveWriter OpenReplacement(bool isBackupDamaged) => OpenWrite();
}
