/*
 * Tests KeyValueSave together with its files: the exact bytes, the exchange of main file and
 * backup, recovery after damage, failed writes, and the transfer of a whole save as a block of
 * bytes. TemporarySave provides a folder and stores on real files, while FailingFile takes the
 * place of the disk where a write must break off. SaveTwice leaves a = 6 in the main file and a =
 * 5 in the backup, and many tests tell by these two numbers which file was read. Opening a new
 * store on the same files stands for the next run of the game.
 */
namespace CrumbClub.SaveStore.Tests;

public sealed class KeyValueSaveTests : IDisposable
{
    /// <summary>
    /// One record: the chunk ID 0 in four bytes, the length 32 (hexadecimal 20) and as many
    /// characters of checksum, then the data length 22 with its lowest byte first (16000000), then
    /// the data. The header is thus 4 + 1 + 32 + 4 = 41 bytes. The data is compressed MessagePack,
    /// and its last twelve bytes are the dictionary with a = 5.
    /// </summary>
    private static readonly string s_firstSave = "00000000" + "20"
        + Convert.ToHexString("e64024e7639fc9a449a1f4ffc3f9460d"u8)
        + "16000000" + "92D4620CC60000000DC09181A16192D2000000049105";

    private readonly TemporarySave m_files = new();

    public void Dispose() => m_files.Dispose();

    [Fact]
    public void ASaveIsOneFileByteForByteAndItsForerunnerTheBackup()
    {
        var store = m_files.Open();
        store.Save();
        // An untouched store has nothing to save, so Save doesn't even create a file.
        Assert.Empty(m_files.FileNames);

        store.SetInt("a", 5);
        store.Save();
        Assert.Equal(["CoreSave.sav"], m_files.FileNames);
        Assert.Equal(s_firstSave, Hex(m_files.Main));

        store.SetInt("a", 6);
        store.Save();
        Assert.Equal(["CoreSave.sav", "CoreSave.sav.bak"], m_files.FileNames);
        // The second save leaves the bytes of the first unchanged under the name of the backup.
        Assert.Equal(s_firstSave, Hex(m_files.Backup));
        // The checksum starts behind four bytes of ID and one of length, hence position 5. It
        // differs from that of the first save because the data does.
        Assert.Equal("70b0b6f70341a23d1842b266870c4691", File.ReadAllText(m_files.Main).Substring(5, 32));
    }

    /// <summary>Otherwise a power cut right after the exchange leaves an empty file.</summary>
    [Fact]
    public void ANewFileIsOnTheDiskBeforeItReplacesTheOldOne()
    {
        m_files.SaveTwice();
        var old = Hex(m_files.Main);
        var replacedWhenOnDisk = new List<string>();
        // The callback reads the main file at the moment when the new one has been flushed to the
        // disk. One entry with the old bytes proves that the flush came once and before the
        // exchange.
        using (var file = new AtomicSaveBinary(m_files.Main, path => new WatchedFile(path, () => replacedWhenOnDisk.Add(Hex(m_files.Main)))))
        {
            file.BinaryStream.WriteByte(1);
            file.Complete();
        }
        Assert.Equal([old], replacedWhenOnDisk);
        Assert.Equal("01", Hex(m_files.Main));
    }

    /// <summary>
    /// The cuts follow the header: bytes 0 to 36 are ID and checksum, bytes 37 to 40 are the data
    /// length. Negative and huge lengths must be refused before memory is reserved or data read by
    /// them. The byte c1 isn't used in MessagePack, so that record passes its checksum and still
    /// can't be read. A null stands for a deleted file.
    /// </summary>
    public static TheoryData<string, Func<byte[], byte[]?>> Damage => new()
    {
        { "the file is gone", _ => null },
        { "a byte flipped", bytes => [.. bytes[..^1], (byte)~bytes[^1]] },
        { "cut inside the data", bytes => bytes[..^1] },
        { "cut inside the header", bytes => bytes[..3] },
        { "a negative length", bytes => [.. bytes[..37], 0xff, 0xff, 0xff, 0xff, .. bytes[41..]] },
        { "a huge length", bytes => [.. bytes[..37], 0xff, 0xff, 0xff, 0x7f, .. bytes[41..^1]] },
        { "a sound record that no one can read", _ => TemporarySave.Record(0, [0xc1]) },
        { "zeros behind the records", bytes => [.. bytes, 0, 0, 0] },
    };

    [Theory]
    [MemberData(nameof(Damage))]
    public void ADamagedSaveGivesWayToItsBackup(string damage, Func<byte[], byte[]?> apply)
    {
        m_files.SaveTwice();
        var damaged = apply(File.ReadAllBytes(m_files.Main));
        File.Delete(m_files.Main);
        if (damaged != null)
            File.WriteAllBytes(m_files.Main, damaged);

        var store = m_files.Open();

        // The 5 comes from the backup; the undamaged main file held 6.
        Assert.True(store.GetInt("a") == 5, damage);
        Assert.False(store.HasUnsavedModifications);
        // Opening has already repaired the main file from the backup, so nothing is left to save.
        // The backup stays, and the damaged bytes are kept as a .bad file.
        Assert.Equal(s_firstSave, Hex(m_files.Main));
        Assert.Equal(s_firstSave, Hex(m_files.Backup));
        // With a deleted file there is nothing to keep, so null is compared with null and the
        // check passes.
        Assert.Equal(damaged, damaged == null ? null : File.ReadAllBytes(m_files.Main + ".bad"));
    }

    [Fact]
    public void WithoutAUsableBackupTheGameStartsAnewAndKeepsTheDamagedFiles()
    {
        m_files.SaveTwice();
        var damaged = File.ReadAllBytes(m_files.Main)[..^1];
        File.WriteAllBytes(m_files.Main, damaged);
        File.WriteAllBytes(m_files.Backup, [1, 2, 3]);

        // The first run finds two damaged files and starts empty, and the later ones open what was
        // saved since. The .bad files must still hold the first damage after all three.
        for (var run = 1; run <= 3; run++)
        {
            var store = m_files.Open();
            Assert.False(store.ContainsKey("a"));
            store.SetInt("run", run);
            store.Save();
        }

        Assert.Equal(3, m_files.Open().GetInt("run"));
        Assert.Equal(damaged, File.ReadAllBytes(m_files.Main + ".bad"));
        Assert.Equal([1, 2, 3], File.ReadAllBytes(m_files.Backup + ".bad"));
    }

    [Fact]
    public void AFailedSaveChangesNoFileAndIsMadeUpForByTheNext()
    {
        var files = new FailingFile();
        var store = new KeyValueSave(files);
        store.SetInt("a", 5);
        store.SetInt("b", 6, chunk: 2);
        store.GetCustomChunk<NoteChunk>(3).Data.Add("milk");
        var reports = new List<KeyValueSave.KeyValueIOException>();
        store.WriteException += reports.Add;

        store.Save();

        // The report names all three chunks with their sizes, although writing broke off at the
        // second. The ID of a custom chunk is its number shifted up by 16 bits, so 3 becomes 3 <<
        // 16 and can't collide with the ordinary chunks 0 and 2.
        Assert.Equal([0u, 2u, 3u << 16], Assert.Single(reports).ChunkSizes.Select(size => size.ChunkId));
        Assert.All(reports[0].ChunkSizes, size => Assert.True(size.SizeBytes > 0));
        Assert.Null(files.Saved);
        // The failure goes to the event and isn't thrown. The changes stay marked, so the next
        // Save writes them without their being set again.
        Assert.True(store.HasUnsavedModifications);

        files.FailsAt = int.MaxValue;
        store.Save();
        Assert.Single(reports);
        Assert.NotNull(files.Saved);
        Assert.False(store.HasUnsavedModifications);
    }

    [Fact]
    public void AWriteThatBreaksOffLeavesTheSaveFileAlone()
    {
        m_files.SaveTwice();
        var before = (Hex(m_files.Main), Hex(m_files.Backup));

        // The writer is disposed without Complete, as when the game breaks off in the middle. What
        // was written so far must not take the place of the save.
        using (var writer = new KeyValueSaveFileStream("CoreSave", Path.GetDirectoryName(m_files.Main)!).OpenWrite())
            writer.WriteChunk(default, [1], 0);

        Assert.Equal(before, (Hex(m_files.Main), Hex(m_files.Backup)));
        Assert.Equal(6, m_files.Open().GetInt("a"));
    }

    [Fact]
    public void CustomChunksKeepTheirBytesUntilTheirOwnerCanReadThem()
    {
        // The record belongs to custom chunk 0x63, and its four bytes aren't a list of notes.
        // Opening the store accepts it, and the reading fails when an owner asks for the chunk.
        var foreign = TemporarySave.Record(0x00630000, [1, 2, 3, 4]);
        File.WriteAllBytes(m_files.Main, foreign);

        var store = m_files.Open();
        Assert.ThrowsAny<Exception>(() => store.GetCustomChunk<NoteChunk>(0x63));
        store.SetInt("a", 5);
        store.Save();

        // The failed reading hasn't used up the bytes: the next save writes the record out again
        // unchanged, behind chunk 0.
        Assert.EndsWith(Convert.ToHexString(foreign), Hex(m_files.Main));
        Assert.Throws<ArgumentOutOfRangeException>(() => store.GetCustomChunk<NoteChunk>(0));
    }

    [Fact]
    public void ACustomChunkIsOneObjectThatOutlivesTheRun()
    {
        var store = m_files.Open();
        var notes = store.GetCustomChunk<NoteChunk>(7);
        notes.Data.Add("milk");
        notes.IsModified = true;
        store.Save();

        // The chunk is read once and then handed out as the same object, so all its users see the
        // same changes. Asking for it as another type throws.
        Assert.Same(notes, store.GetCustomChunk<NoteChunk>(7));
        Assert.Throws<KVSTypeException>(() => store.GetCustomChunk<TableChunk>(7));
        Assert.Equal(["milk"], m_files.Open().GetCustomChunk<NoteChunk>(7).Data);
    }

    [Fact]
    public void LoadingAndErasingRespectWhatIsNotSaved()
    {
        var store = m_files.SaveTwice();
        // The 6 is already stored and chunk 5 doesn't exist, so neither call leaves anything to
        // save.
        store.SetInt("a", 6);
        store.EraseChunk(5);
        Assert.False(store.HasUnsavedModifications);

        store.SetInt("a", 7);
        // Load keeps its hands off while changes are unsaved. With forceLoad the 7 is given up for
        // the 6 in the file.
        store.Load();
        Assert.Equal(7, store.GetInt("a"));
        store.Load(forceLoad: true);
        Assert.Equal(6, store.GetInt("a"));

        store.EraseAll(autoSave: true);
        // An erased save is an empty file, and opening it gives an empty store and not the old
        // values from a backup.
        Assert.Empty(File.ReadAllBytes(m_files.Main));
        Assert.False(m_files.Open().ContainsKey("a"));
    }

    [Fact]
    public void ASaveTravelsAsBytesAndTheFileStillGetsWhatItLacks()
    {
        var blob = Blob(m_files.SaveTwice(), store => store.SetInt("a", 9));
        Assert.Equal(6, m_files.Open().GetInt("a"));

        var other = new KeyValueSave(new FailingFile());
        other.SetInt("kept", 1, chunk: 4);
        Assert.True(other.LoadFrom(new SaveFileMemoryStream(new MemoryStream(blob))));
        // The 9 comes from the block. Chunk 4 isn't in the block, so it keeps what the receiving
        // store had.
        Assert.Equal((9, 1), (other.GetInt("a"), other.GetInt("kept", chunk: 4)));

        static byte[] Blob(KeyValueSave store, Action<KeyValueSave> change)
        {
            change(store);
            var stream = new SaveFileMemoryStream(new MemoryStream());
            store.SaveTo(stream);
            // SaveTo writes a copy elsewhere, so the changes are still owed to the store's own
            // file.
            Assert.True(store.HasUnsavedModifications);
            return stream.GetBytes();
        }
    }

    /// <summary>
    /// Spare bytes are zeros that Array.Resize adds. Up to 40 are tried, one fewer than a record
    /// header, and all are tolerated here, unlike zeros at the end of a save file. The negative
    /// cases cut into the second record.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(8, true)]
    [InlineData(9, true)]
    [InlineData(40, true)]
    [InlineData(-1, false)]
    [InlineData(-25, false)]
    public void ABlockOfBytesIsTakenOverWholeOrNotAtAll(int spareBytes, bool isTaken)
    {
        var store = m_files.SaveTwice();
        store.GetCustomChunk<NoteChunk>(7).Data.Add("milk");
        var good = TemporarySave.Record(0, KVSSerializer.Instance.Serialize(new KVSDictionary()));
        var notes = TemporarySave.Record(7 << 16, KVSSerializer.Instance.Serialize(new List<string> { "eggs" }));
        byte[] blob = [.. good, .. notes];
        Array.Resize(ref blob, blob.Length + spareBytes);

        Assert.Equal(isTaken, store.LoadFrom(new SaveFileMemoryStream(new MemoryStream(blob))));

        // Chunk 0 in the block is an empty dictionary, so a turns from 6 to 0 if the block is
        // taken. With a cut block that first record is still sound, yet it must not be applied
        // without the second.
        Assert.Equal(isTaken ? 0 : 6, store.GetInt("a"));
        Assert.Equal([isTaken ? "eggs" : "milk"], store.GetCustomChunk<NoteChunk>(7).Data);
        store.Save();
        Assert.Equal(isTaken ? 0 : 6, m_files.Open().GetInt("a"));
    }

    [Fact]
    public void ABlockOfBytesThatAnOwnerCannotReadChangesNothing()
    {
        var store = m_files.SaveTwice();
        // Asking for chunk 7 gives it an owner and a type, so LoadFrom can notice that the number
        // 5 isn't a list of notes. The checksum alone wouldn't tell.
        store.GetCustomChunk<NoteChunk>(7).Data.Add("milk");
        var good = TemporarySave.Record(0, KVSSerializer.Instance.Serialize(new KVSDictionary()));
        byte[] blob = [.. good, .. TemporarySave.Record(7 << 16, KVSSerializer.Instance.Serialize(5))];

        Assert.False(store.LoadFrom(new SaveFileMemoryStream(new MemoryStream(blob))));

        // The good record came first in the block, so the store must have checked all records
        // before it took over any.
        Assert.Equal(6, store.GetInt("a"));
        Assert.Equal(["milk"], store.GetCustomChunk<NoteChunk>(7).Data);
    }

    private static string Hex(string path) => Convert.ToHexString(File.ReadAllBytes(path));

    /// <summary>A disk in memory that is full from some record on.</summary>
    private sealed class FailingFile : IKeyValueSaveFileStream, IKeyValueSaveWriter
    {
        private int m_written;

        /// <summary>
        /// Counted from zero within one save: with 1 the first record passes and the second fails.
        /// With int.MaxValue no save here gets that far.
        /// </summary>
        public int FailsAt { get; set; } = 1;

        /// <summary>
        /// Stays null until a save gets as far as Complete, then holds its number of records.
        /// </summary>
        public int? Saved { get; private set; }

        public bool Exists => false;

        public bool BackupExists => false;

        public IKeyValueSaveReader OpenRead() => throw new FileNotFoundException();

        public IKeyValueSaveReader OpenBackupRead() => throw new FileNotFoundException();

        public IKeyValueSaveWriter OpenWrite() => this;

        public void DeleteFile()
        {
        }

        public void WriteChunk(Digest128 hash, byte[] data, uint chunkId)
        {
            if (m_written++ == FailsAt)
                throw new IOException("The disk is full.");
        }

        public void Complete() => Saved = m_written;

        /// <summary>
        /// Starts the count again for the next save, since the same object serves as its writer.
        /// </summary>
        public void Dispose() => m_written = 0;
    }

    /// <summary>
    /// Reports when a flush has really been asked to reach the disk. The base call comes first, so
    /// the bytes are out when the callback looks, and Flush(false) isn't reported.
    /// </summary>
    private sealed class WatchedFile(string path, Action onDisk) : FileStream(path, FileMode.Create)
    {
        public override void Flush(bool flushToDisk)
        {
            base.Flush(flushToDisk);
            if (flushToDisk)
                onDisk();
        }
    }
}
