/*
 * Spoils, locks or blocks a save's files and checks what a store opened on them still finds. A
 * typical test writes the main file and its backup through TemporarySave, changes the bytes on
 * disk, then opens a new store and looks at its values and at the folder. After two saves main
 * holds the newer values and the backup the older ones, so the number read back tells which copy
 * was used. SaveNotes and SecondRecord serve the tests that need a settings record followed by a
 * custom one.
 */
namespace CrumbClub.SaveStore.Tests;

/// <summary>Nothing is lost as long as one good copy exists.</summary>
public sealed class RescueTests : IDisposable
{
    private readonly TemporarySave m_files = new();

    public void Dispose() => m_files.Dispose();

    /// <summary>
    /// Apart from the empty file, the cases leave the first record whole and spoil the second.
    /// Taking [4..] drops only the id and keeps the rest of the record: 0, 0, 9, 0 is 9 &lt;&lt; 16
    /// in little-endian order, where the notes have 7 &lt;&lt; 16. The text just labels a failed
    /// assertion.
    /// </summary>
    public static TheoryData<string, Func<byte[], byte[]>> Incomplete => new()
    {
        { "empty", _ => [] },
        { "cut between two records", bytes => bytes[..^SecondRecord(bytes).Length] },
        { "another id on the last record", bytes => [.. bytes[..^SecondRecord(bytes).Length], 0, 0, 9, 0, .. SecondRecord(bytes)[4..]] },
        { "the id of the first record on the last", bytes => [.. bytes[..^SecondRecord(bytes).Length], 0, 0, 0, 0, .. SecondRecord(bytes)[4..]] },
    };

    [Theory]
    [MemberData(nameof(Incomplete))]
    public void OfTwoCopiesTheOneThatLacksARecordIsDamaged(string damage, Func<byte[], byte[]> apply)
    {
        SaveNotes("milk", "eggs");
        var backup = File.ReadAllBytes(m_files.Backup);
        File.WriteAllBytes(m_files.Backup, apply(backup));

        var store = m_files.Open();

        Assert.True(store.GetInt("a") == 2, damage);
        Assert.Equal(["eggs"], store.GetCustomChunk<NoteChunk>(7).Data);

        // The good backup goes back from memory before main is spoiled, so that again exactly one
        // copy is whole.
        File.WriteAllBytes(m_files.Backup, backup);
        File.WriteAllBytes(m_files.Main, apply(File.ReadAllBytes(m_files.Main)));

        store = m_files.Open();

        Assert.True(store.GetInt("a") == 1, damage);
        Assert.Equal(["milk"], store.GetCustomChunk<NoteChunk>(7).Data);
    }

    [Fact]
    public void WhatWasDroppedOrAddedOnPurposeIsNoDamage()
    {
        var store = SaveNotes("milk", "eggs");
        // Chunk 4 is new, so a backup from before this save would lack a record. The two files
        // have to come out equal, or the later erasure could be mistaken for damage and undone.
        store.SetInt("b", 1, chunk: 4);
        store.Save();
        Assert.Equal(File.ReadAllBytes(m_files.Main), File.ReadAllBytes(m_files.Backup));
        store.EraseChunk(4, autoSave: true);
        Assert.False(m_files.Open().ContainsKey("b", chunk: 4));
        store.SetCustomChunkAside(7);
        store.Save();
        store = m_files.Open();
        Assert.Equal(2, store.GetInt("a"));
        Assert.Empty(store.GetCustomChunk<NoteChunk>(7).Data);
    }

    [Fact]
    public void AKillWhileTheBackupIsRestoredLeavesItAlone()
    {
        m_files.SaveTwice();
        var backup = File.ReadAllBytes(m_files.Backup);
        File.WriteAllBytes(m_files.Main, [1, 2, 3]);

        // The one write let through has to be the one that restores main: afterwards both files
        // hold the backup's bytes.
        Assert.Throws<TimeoutException>(() => new KeyValueSave(new FaultyFile(m_files) { WritesBeforeKill = 1 }));

        Assert.Equal(backup, File.ReadAllBytes(m_files.Backup));
        Assert.Equal(backup, File.ReadAllBytes(m_files.Main));
    }

    [Fact]
    public void AFullDiskBesideADamagedFileEndsNothing()
    {
        m_files.SaveTwice();
        File.WriteAllBytes(m_files.Main, [1, 2, 3]);
        // This folder occupies the first name for a damaged copy, so the copy ends up as .bad2.
        // The next one occupies the temporary file's name and blocks the writing of main until it
        // is deleted.
        Directory.CreateDirectory(m_files.Main + ".bad");
        var obstacle = Directory.CreateDirectory(m_files.Main + ".tmp");

        var store = m_files.Open();
        Assert.Equal(5, store.GetInt("a"));
        // The 5 came from the backup, but main couldn't be rewritten. The store stays modified, so
        // the Save below tries again.
        Assert.True(store is { HasUnsavedModifications: true, HasFailed: true });
        Assert.Equal([1, 2, 3], File.ReadAllBytes(m_files.Main));

        obstacle.Delete();
        store.Save();
        Assert.False(store.HasFailed);
        Assert.Equal([m_files.Main + ".bad2"], store.FilesKeptAside);
        Assert.Equal(File.ReadAllBytes(m_files.Main), File.ReadAllBytes(m_files.Backup));
        Assert.Equal(5, m_files.Open().GetInt("a"));
    }

    [Fact]
    public void AFileThatCannotBeOpenedGivesWayToTheOther()
    {
        m_files.SaveTwice();
        // Main alone still gives 6, and the backup alone gives the older 5. With both locked the
        // constructor throws instead of starting an empty store.
        Assert.Equal(6, new KeyValueSave(new FaultyFile(m_files) { IsBackupLocked = true }).GetInt("a"));
        var before = File.ReadAllBytes(m_files.Main);
        Assert.Throws<IOException>(() => new KeyValueSave(new FaultyFile(m_files) { IsMainLocked = true, IsBackupLocked = true }));
        Assert.Equal(before, File.ReadAllBytes(m_files.Main));
        Assert.Equal(5, new KeyValueSave(new FaultyFile(m_files) { IsMainLocked = true }).GetInt("a"));
    }

    /// <summary>A virus scanner holds a file for a moment; its backup is older.</summary>
    [Theory]
    [InlineData(300, 6)]
    [InlineData(60_000, null)]
    public void ASaveThatAnotherProgramHoldsIsWaitedForAndNeverReplaced(int milliseconds, int? found)
    {
        // Main holds 6 and the backup 5. Released after 300 ms, main is still read; held for a
        // minute, it makes Open throw. The 5 is right in neither case, as going on from it would
        // lose the last save.
        m_files.SaveTwice();
        var before = File.ReadAllBytes(m_files.Main);
        using (var scanner = new FileStream(m_files.Main, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (new Timer(_ => scanner.Dispose(), null, milliseconds, Timeout.Infinite))
        {
            if (found is null)
                Assert.Throws<IOException>(m_files.Open);
            else
                Assert.Equal(found, m_files.Open().GetInt("a"));
        }

        Assert.Equal(before, File.ReadAllBytes(m_files.Main));
        Assert.Equal(["CoreSave.sav", "CoreSave.sav.bak"], m_files.FileNames);
    }

    /// <summary>Both copies have them: a fault of the game wrote one and the next.</summary>
    [Fact]
    public void SettingsThatNoOneCanReadCostNothingElse()
    {
        // Record gives these bytes a fitting digest, so the record is intact and fails only when
        // its contents are deserialized.
        byte[] unreadable = [0xc1];
        var broken = TemporarySave.Record(0, unreadable);
        var (old, soundSettings) = (Records("milk", 1), TemporarySave.Record(0, Settings("volume", 3)));
        var main = (byte[])[.. broken, .. Records("eggs", 2)];

        File.WriteAllBytes(m_files.Main, main);
        // Neither file has readable settings in chunk 0, so the volume is 0 and HasLosses is true,
        // while a and the note still come from main.
        File.WriteAllBytes(m_files.Backup, [.. broken, .. old]);
        var store = m_files.Open();
        Assert.Equal((0, 2, "eggs", true), Read(store));
        store.Save();
        Assert.Equal(main, File.ReadAllBytes(m_files.Main + ".bad"));
        Assert.Equal([m_files.Main + ".bad", m_files.Backup + ".bad"], store.FilesKeptAside);
        Assert.Equal((0, 2, "eggs", false), Read(m_files.Open()));

        // Another record of the backup is damaged, but its settings aren't.
        File.WriteAllBytes(m_files.Main, main);
        // The missing last byte spoils only the backup's note. Records are then mixed: volume 3
        // from the backup, a = 2 and eggs from main.
        File.WriteAllBytes(m_files.Backup, [.. soundSettings, .. old[..^1]]);
        Assert.Equal((3, 2, "eggs", false), Read(m_files.Open()));

        // Now the whole backup is readable, so it replaces main altogether, although its a = 1 and
        // milk are older.
        File.WriteAllBytes(m_files.Backup, [.. soundSettings, .. old]);
        Assert.Equal((3, 1, "milk", false), Read(m_files.Open()));

        static byte[] Settings(string key, int value)
        {
            var settings = new KVSDictionary();
            settings.SetInt(key, value);
            return KVSSerializer.Instance.Serialize(settings);
        }

        static byte[] Records(string note, int number) =>
        [
            .. TemporarySave.Record(4, Settings("a", number)),
            .. TemporarySave.Record(7 << 16, KVSSerializer.Instance.Serialize(new List<string> { note })),
        ];

        static (int Volume, int A, string Notes, bool HasLosses) Read(KeyValueSave store) => (
            store.GetInt("volume"), store.GetInt("a", chunk: 4), string.Join(",", store.GetCustomChunk<NoteChunk>(7).Data),
            store.HasLosses);
    }

    /// <summary>On Windows, nothing replaces a file with this mark.</summary>
    [Fact]
    public void AReadOnlyMarkIsLifted()
    {
        var store = m_files.SaveTwice();
        string[] files = [m_files.Main, m_files.Backup, m_files.Main + ".tmp"];
        File.WriteAllBytes(files[^1], []);
        foreach (var file in files)
            File.SetAttributes(file, FileAttributes.ReadOnly);
        store.SetInt("a", 7);
        store.Save();
        Assert.False(store.HasFailed);
        Assert.All([m_files.Main, m_files.Backup], static file => Assert.False(new FileInfo(file).IsReadOnly));
    }

    [Fact]
    public void ARecordThatNoOneCanReadComesFromTheBackup()
    {
        SaveNotes("milk", "eggs");
        var main = File.ReadAllBytes(m_files.Main);
        // A serialized 5 has a fitting digest but is no list of strings, so opening accepts main
        // and only GetCustomChunk fails.
        var unreadable = TemporarySave.Record(7 << 16, KVSSerializer.Instance.Serialize(5));
        File.WriteAllBytes(m_files.Main, [.. main[..^SecondRecord(main).Length], .. unreadable]);

        var store = m_files.Open();
        Assert.ThrowsAny<Exception>(() => store.GetCustomChunk<NoteChunk>(7));
        // Only the note goes back to the backup's milk, while a stays 2. Neither file has a chunk
        // 8, hence the false below.
        Assert.True(store.RestoreCustomChunk(7));
        Assert.Equal(["milk"], store.GetCustomChunk<NoteChunk>(7).Data);
        Assert.Equal(2, store.GetInt("a"));
        Assert.False(store.RestoreCustomChunk(8));
        store.Save();
        Assert.True(File.Exists(m_files.Main + ".bad"));
    }

    [Fact]
    public void ATravellingSaveArrivesWholeOrNotAtAll()
    {
        var image = new MemoryStream();
        var running = SaveNotes("milk", "eggs");
        running.SaveTo(new SaveFileMemoryStream(image));
        var whole = image.ToArray();

        Assert.Equal((2, "eggs"), Take(whole));
        Assert.False(running.LoadFrom(new SaveFileMemoryStream(new MemoryStream())));
        for (var length = 1; length < whole.Length; length++)
            Assert.Equal((0, ""), Take(whole[..length]));
        // A flipped bit may be refused or do no harm, but mustn't leave half a save, such as (2,
        // "").
        for (var i = 0; i < whole.Length; i++)
        {
            var flipped = whole.ToArray();
            flipped[i] ^= 1;
            Assert.Contains(Take(flipped), new[] { (0, ""), (2, "eggs") });
        }

        static (int A, string Notes) Take(byte[] bytes)
        {
            var store = new KeyValueSave(new SaveFileMemoryStream(new MemoryStream()));
            var isTaken = store.LoadFrom(new SaveFileMemoryStream(new MemoryStream(bytes)));
            var found = (store.GetInt("a"), string.Join(",", store.GetCustomChunk<NoteChunk>(7).Data));
            Assert.Equal(isTaken, found != (0, ""));
            return found;
        }
    }

    /// <summary>Saves a = 1 with the first note alone, then a = 2 with the second in its place.</summary>
    private KeyValueSave SaveNotes(string first, string second)
    {
        var store = m_files.Open();
        var notes = store.GetCustomChunk<NoteChunk>(7);
        foreach (var (note, number) in new[] { (first, 1), (second, 2) })
        {
            store.SetInt("a", number);
            notes.Data.Clear();
            notes.Data.Add(note);
            // Changing the list doesn't set this plain property, so the chunk is marked by hand
            // before each save.
            notes.IsModified = true;
            store.Save();
        }

        return store;
    }

    /// <summary>
    /// Returns all that follows the first record, whose data length is in the last four of its 41
    /// header bytes, at offset 37. With 10 bytes of data, the rest starts at 41 + 10 = 51. The file
    /// must hold at least the first record in full.
    /// </summary>
    private static byte[] SecondRecord(byte[] file)
    {
        const int header = 4 + 1 + 32 + 4;
        return file[(header + BitConverter.ToInt32(file, header - 4))..];
    }
}
