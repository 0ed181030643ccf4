/*
 * Damages a real save in many ways and checks that loading still gives one of two known states. A
 * short game writes the save and its backup, whose undamaged contents become the accepted results.
 * Load then reads damaged copies from memory through KeyValueSave, with the intact backup beside
 * them.
 */
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

/// <summary>Whatever happens to a player's save file, it ends in that save or in its backup.</summary>
public sealed class DamagedProfileTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void EveryFlippedByteAndEveryLengthEndsInOneOfTwoGoodSaves()
    {
        using (var game = new TestGame(m_folder))
        {
            game.AddAllManagers();
            for (var save = 1; save <= 3; save++)
            {
                game.Wallet.AddCurrency(CurrencyType.Premium, save, save: false, updateUI: false);
                game.Play(10);
                ProfileManager.SaveProfile(instant: true);
            }
        }

        var main = File.ReadAllBytes(Path.Combine(m_folder, "CoreSave.sav"));
        var backup = File.ReadAllBytes(Path.Combine(m_folder, "CoreSave.sav.bak"));
        string[] good = [Load(main, []), Load(backup, [])];
        // Were both states equal, the checks below could not tell the save from its backup.
        Assert.NotEqual(good[0], good[1]);

        // Cuts the file to each shorter length, down from one byte less to nothing, and changes
        // each byte by its lowest bit, by one middle bit and by all eight.
        for (var i = 0; i < main.Length; i++)
        {
            Assert.Contains(Load(main[..i], backup), good);
            foreach (var bits in (ReadOnlySpan<byte>)[1, 0x20, 0xff])
            {
                // A copy, so that damage does not add up from one round to the next.
                var flipped = main.ToArray();
                flipped[i] ^= bits;
                Assert.Contains(Load(flipped, backup), good);
            }
        }
    }

    /// <summary>
    /// Writes the loaded values out again and returns them as Base64, so that two states can be
    /// compared as plain strings.
    /// </summary>
    private static string Load(byte[] main, byte[] backup)
    {
        var image = new MemoryStream();
        new KeyValueSave(new Disk { Main = main, Backup = backup }).SaveTo(new SaveFileMemoryStream(image));
        return Convert.ToBase64String(image.ToArray());
    }

    /// <summary>A save file with its backup, in memory: thousands of them would wear out a disk.</summary>
    private sealed class Disk : IKeyValueSaveFileStream
    {
        public required byte[] Main { get; init; }

        public required byte[] Backup { get; init; }

        /// <summary>
        /// True even for an empty array, so a file cut to nothing is still opened and read.
        /// </summary>
        public bool Exists => true;

        public bool BackupExists => Backup.Length > 0;

        public IKeyValueSaveReader OpenRead() => new SaveRecordReader(new MemoryStream(Main));

        public IKeyValueSaveReader OpenBackupRead() => new SaveRecordReader(new MemoryStream(Backup));

        /// <summary>
        /// What is written goes to a stream nobody reads, so a load that writes or deletes cannot
        /// alter the arrays used by later rounds.
        /// </summary>
        public IKeyValueSaveWriter OpenWrite() => new SaveRecordWriter(new MemoryStream());

        public void DeleteFile()
        {
        }
    }
}
