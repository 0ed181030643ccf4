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
    /// A writer that replaces a damaged save. The damaged file is kept aside instead of becoming the backup, and so is
    /// the backup if it is damaged, too.
    /// </summary>
    IKeyValueSaveWriter OpenReplacement(bool isBackupDamaged) => OpenWrite();
}
