/*
 * Checks the store and the preferences that the whole game reaches through static members, on real
 * files in a temporary folder. DefaultSave.Restart stands for a new start of the game: it lets go
 * of the folder in use and points to another, and the next access to Instance claims and loads it.
 * A value that is read after a Restart has therefore come from the disk. The tests disturb the
 * files between two such starts with locks, links, folders or damaged contents.
 */
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.SaveStore.Tests;

public sealed class DefaultSaveTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;

    public void Dispose()
    {
        // The store has to leave the folder first, because it holds running.lock open and an open
        // file can keep the folder from being deleted.
        DefaultSave.Restart(Path.GetTempPath());
        Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public void TheStoreSurvivesARestartAndRefusesASecondRunningCopy()
    {
        DefaultSave.Restart(m_folder);
        DefaultSave.Instance.SetInt("a", 5);
        DefaultSave.Instance.Save();
        var claimed = Path.Combine(m_folder, "running.lock");
        // The running store holds the lock file, so a second opening for writing must fail.
        Assert.Throws<IOException>(() => File.OpenWrite(claimed).Dispose());

        DefaultSave.Restart(m_folder);
        // Restart has let go of the lock, so the test can take it and play the other running copy.
        using (new FileStream(claimed, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.False(SaveFolder.TryClaim());
            Assert.Throws<InvalidOperationException>(() => DefaultSave.Instance);
        }

        // The refusal isn't remembered: once the lock is free, the same access loads the saved 5
        // without another Restart.
        Assert.Equal(5, DefaultSave.Instance.GetInt("a"));
    }

    /// <summary>Logins are in there. What a disturbed save leaves behind may be somebody's link.</summary>
    [Fact]
    public void NobodyElseReadsTheSaveFolderOrChoosesWhereItsFilesGo()
    {
        // Unix file modes don't exist on Windows, and File.GetUnixFileMode throws there.
        if (OperatingSystem.IsWindows())
            return;
        var folder = Path.Combine(m_folder, "new");
        DefaultSave.Restart(folder);
        var victim = Path.Combine(m_folder, "letter.txt");
        File.WriteAllText(victim, "Dear Mia");
        // The links lie where the temporary files of the three kinds of save would go. A save that
        // wrote through one of them would overwrite the letter. The folder must already exist
        // here, before anything was saved.
        foreach (var name in new[] { "CoreSave.sav.tmp", "preferences.json.tmp", "shared.save.tmp" })
            File.CreateSymbolicLink(Path.Combine(folder, name), victim);
        // The first round meets the links, the second meets the files of the first and has
        // something to replace.
        for (var i = 1; i <= 2; i++)
        {
            DefaultSave.Instance.SetInt("a", i);
            DefaultSave.Instance.Save();
            PlayerPreferences.Save();
            using var shared = new AtomicSaveBinary(Path.Combine(folder, "shared.save"), AtomicSaveBinary.CreateShared);
            shared.Complete();
        }

        Assert.Equal("Dear Mia", File.ReadAllText(victim));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
        foreach (var file in Directory.GetFiles(folder))
        {
            // The shared file is left out, since it is created with CreateShared and isn't held to
            // the owner's rights alone. The name is part of the compared pair, so a failure tells
            // which file it was.
            if (!file.Contains("shared", StringComparison.Ordinal))
                Assert.Equal((file, UnixFileMode.UserRead | UnixFileMode.UserWrite), (file, File.GetUnixFileMode(file)));
        }
    }

    [Fact]
    public void ASaveThatCannotBeOpenedIsToldAndLeftAlone()
    {
        DefaultSave.Restart(m_folder);
        DefaultSave.Instance.SetInt("a", 5);
        DefaultSave.Instance.Save();
        DefaultSave.Restart(m_folder);
        // A save that is merely held by another program isn't a damaged one. The access must throw
        // instead of starting empty, and once the file is free the 5 is still there.
        using (new FileStream(Path.Combine(m_folder, "CoreSave.sav"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<PlatformException>(() => DefaultSave.Instance);
        Assert.Equal(5, DefaultSave.Instance.GetInt("a"));
    }

    [Fact]
    public void AValueOfAnotherKindIsNoneToThoseWhoMustStart()
    {
        DefaultSave.Restart(m_folder);
        DefaultSave.Instance.SetString("param:sc", "seven");
        DefaultSave.Instance.SetInt("param:udid", 7);
        // Through IStoredValues a value of another type counts as missing, so the caller gets 3 or
        // null. SetInt even replaces the string, where a KVSDictionary would throw a
        // KVSTypeException.
        IStoredValues values = DefaultSave.Instance;
        Assert.Equal(3, values.GetInt("param:sc", 3));
        Assert.Null(values.GetString("param:udid"));
        values.SetInt("param:sc", 4);
        Assert.Equal(4, DefaultSave.Instance.GetInt("param:sc"));
    }


    [Fact]
    public void PreferencesOutliveTheRunAndADiskThatRefusesThem()
    {
        const string Key = "language";
        DefaultSave.Restart(m_folder);
        PlayerPreferences.SetString(Key, "german");
        PlayerPreferences.Save();
        // A folder under the name of the temporary file makes the next save fail. That Save must
        // not throw, and the new value goes on counting in memory.
        Directory.CreateDirectory(Path.Combine(m_folder, "preferences.json.tmp"));
        PlayerPreferences.SetString(Key, "arabic");
        PlayerPreferences.Save();
        Assert.Equal("arabic", PlayerPreferences.GetString(Key));

        // Going to another folder drops the preferences in memory. Back in the first folder, the
        // last value that reached the disk is german and not arabic.
        DefaultSave.Restart(Path.GetTempPath());
        Assert.False(PlayerPreferences.Has(Key));
        DefaultSave.Restart(m_folder);
        Assert.Equal("german", PlayerPreferences.GetString(Key));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"cloud\":\"fol")]
    [InlineData("\0\0\0\0")]
    [InlineData(null)]
    public void DamagedPreferencesComeFromTheirBackup(string? damage)
    {
        // The first save holds the cloud alone and the second adds the language, so the backup is
        // one save behind. That is why the language is expected to be null after the damage. A
        // damage of null means that the file is missing.
        DefaultSave.Restart(m_folder);
        PlayerPreferences.SetString("cloud", "folder");
        PlayerPreferences.Save();
        PlayerPreferences.SetString("language", "german");
        PlayerPreferences.Save();
        var file = Path.Combine(m_folder, "preferences.json");
        File.Delete(file);
        if (damage is not null)
            File.WriteAllText(file, damage);
        // The second start shows that the Save after the recovery has kept the recovered value and
        // not brought the damage back.
        for (var start = 0; start < 2; start++)
        {
            DefaultSave.Restart(m_folder);
            Assert.Equal(("folder", null), (PlayerPreferences.GetString("cloud"), PlayerPreferences.GetString("language")));
            PlayerPreferences.Save();
        }
    }

    [Fact]
    public void Preferences_that_another_program_holds_for_a_moment_are_kept()
    {
        DefaultSave.Restart(m_folder);
        PlayerPreferences.SetString("cloud", "folder");
        PlayerPreferences.Save();
        // After this the preferences are unread, so the first access to them falls into the time
        // when the file is locked.
        DefaultSave.Restart(m_folder);
        using (new FileStream(Path.Combine(m_folder, "preferences.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            PlayerPreferences.SetString("language", "german");
            PlayerPreferences.Save();
        }

        // No value is set again here: german must still be waiting for a save, and folder must be
        // taken over from the file that couldn't be read before.
        PlayerPreferences.Save();
        DefaultSave.Restart(m_folder);
        Assert.Equal(("folder", "german"), (PlayerPreferences.GetString("cloud"), PlayerPreferences.GetString("language")));
    }
}
