/*
 * Wraps the real save file of a TemporarySave and throws in place of chosen openings, so that
 * tests can play missing rights or a sudden end. Everything else goes on to the wrapped file.
 */
namespace CrumbClub.SaveStore.Tests;

/// <summary>A save file on a machine with troubles: files without rights, or a game that is killed between two writes.</summary>
internal sealed class FaultyFile(TemporarySave files) : IKeyValueSaveFileStream
{
    private readonly IKeyValueSaveFileStream m_file = files.OpenFile();
    private int m_writes;

    public bool IsMainLocked { get; init; }

    public bool IsBackupLocked { get; init; }

    public int WritesBeforeKill { get; init; } = int.MaxValue;

    public bool Exists => m_file.Exists;

    public bool BackupExists => m_file.BackupExists;

    /// <summary>
    /// Exists still reports the file, so the store sees a save that is there but can't be read.
    /// </summary>
    public IKeyValueSaveReader OpenRead() => IsMainLocked ? throw new UnauthorizedAccessException() : m_file.OpenRead();

    public IKeyValueSaveReader OpenBackupRead() =>
        IsBackupLocked ? throw new UnauthorizedAccessException() : m_file.OpenBackupRead();

    public IKeyValueSaveWriter OpenWrite() => Write(m_file.OpenWrite);

    public IKeyValueSaveWriter OpenReplacement(bool isBackupDamaged) => Write(() => m_file.OpenReplacement(isBackupDamaged));

    public void DeleteFile() => m_file.DeleteFile();

    /// <summary>
    /// Counts both kinds of writing together and throws before anything is opened, so the files
    /// stay as they were. With WritesBeforeKill = 1 the first write passes and the second and later
    /// ones throw.
    /// </summary>
    private IKeyValueSaveWriter Write(Func<IKeyValueSaveWriter> open) =>
        m_writes++ < WritesBeforeKill ? open() : throw new TimeoutException("The game was killed.");
}
