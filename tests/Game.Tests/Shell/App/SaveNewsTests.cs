/*
 * Makes saving or loading fail in a real folder and checks which messages the player gets, as
 * noted in HeardAlerts.Texts. Writing is blocked by a directory in the way or by a value that
 * cannot be written; reading is spoilt by overwriting the save, its backup or a single record in
 * them. Each test then lets the game return and checks both the messages and the gems, since
 * silence is right only when nothing was lost. Files are tampered with just before
 * ReturnAfterCrash, so that no orderly close writes over them.
 */
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

/// <summary>The player hears of what becomes of the saved game, and only then.</summary>
public sealed class SaveNewsTests : IDisposable
{
    private readonly BootedGame m_game = new();

    private string SaveFile => Path.Combine(m_game.Folder, "CoreSave.sav");

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void AFullDiskIsToldOnceAndAgainOnLeaving()
    {
        m_game.Boot();
        // A directory of this name stops the save from creating its temporary file, which stands
        // in for a full disk. Three failed saves must give one message and one line in the fault
        // log.
        var obstacle = Directory.CreateDirectory(SaveFile + ".tmp");
        for (var i = 0; i < 3; i++)
        {
            BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 100, save: false, updateUI: false);
            ProfileManager.SaveProfile(instant: true);
        }

        Assert.Contains("We keep trying", Assert.Single(HeardAlerts.Texts));
        Assert.Single(File.ReadLines(Path.Combine(m_game.Folder, "faults.txt")), static line => line.Contains("Chunk Wallet"));
        var heardWhileSaving = 0;
        // Counts the messages at the moment of Quitting. It must still be one, so the farewell
        // message comes only after this handler has run.
        m_game.Stage.Notices.Quitting += () => heardWhileSaving = HeardAlerts.Texts.Count;
        m_game.Stage.Notices.Quit();
        Assert.Equal(1, heardWhileSaving);
        Assert.Contains("latest bites", HeardAlerts.Texts[1]);
        Assert.Equal(2, HeardAlerts.Texts.Count);

        obstacle.Delete();
        HeardAlerts.Texts.Clear();
        m_game.CloseAndReturn();
        // None of the three saves got through, yet all 3 × 100 gems are there: they stayed in
        // memory and were written by the close once the way was clear.
        Assert.Equal(300, BootedGame.Gems);
        Assert.Empty(HeardAlerts.Texts);
    }

    [Fact]
    public void ADiskThatIsFullOnceMoreIsToldOnceMoreButOneThatStammersIsNot()
    {
        m_game.Boot();
        Fail(times: 1);
        Fail(times: 1);
        Assert.Single(HeardAlerts.Texts);
        // Two failures close together, with a good save between them, share one message. Only
        // after this stretch of time does a new failure earn another, and its three failed saves
        // again count as one.
        m_game.Clock.Advance(700);
        Fail(times: 3);
        Assert.Equal(2, HeardAlerts.Texts.Count);

        void Fail(int times)
        {
            var obstacle = Directory.CreateDirectory(SaveFile + ".tmp");
            for (var i = 0; i < times; i++)
                Save();
            // Clearing the way and saving once more ends the failure with a success, so the next
            // call begins a new one.
            obstacle.Delete();
            Save();
        }

        static void Save()
        {
            // One more gem each time gives the save something new to write.
            BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 1, save: false, updateUI: false);
            ProfileManager.SaveProfile(instant: true);
        }
    }

    [Fact]
    public void AProfileThatCannotBeWrittenIsToldLikeAFullDiskAndTriedAgain()
    {
        m_game.Boot();
        var look = ProfileManager.Instance!.PlayerProfile.ClickerProfileCatStyle.CatStyle!;
        // The disk is fine here; it is the number that cannot be written.
        look.Size = float.NaN;
        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 30, save: true, updateUI: false);
        Assert.Contains("We keep trying", Assert.Single(HeardAlerts.Texts));

        look.Size = 1;
        // Nobody asks for a save after the repair. The game has to try again by itself within
        // these seconds, or the gems would be gone after the crash.
        m_game.Play(7);
        m_game.ReturnAfterCrash();
        Assert.Equal(30, BootedGame.Gems);
    }

    [Theory]
    [InlineData(new byte[] { 1, 2, 3 }, new byte[] { 4, 5 })]
    [InlineData(new byte[0], new byte[0])]
    public void WhatNoCopyCouldGiveBackIsToldWithTheFileThatIsKept(byte[] save, byte[] backup)
    {
        m_game.Boot();
        m_game.CloseAndReturn();
        File.WriteAllBytes(SaveFile, save);
        m_game.ReturnAfterCrash();
        // Only the save is spoilt so far and the backup steps in, so there is nothing to tell.
        Assert.Empty(HeardAlerts.Texts);

        File.WriteAllBytes(SaveFile, save);
        File.WriteAllBytes(SaveFile + ".bak", backup);
        m_game.ReturnAfterCrash();
        // The first spoilt save was already set aside as .bad, so the second becomes .bad2, while
        // the backup is set aside for the first time. Empty files count as unreadable too.
        Assert.EndsWith("CoreSave.sav.bad2, CoreSave.sav.bak.bad", Assert.Single(HeardAlerts.Texts));
    }

    [Fact]
    public void ARecordThatCannotBeReadComesFromTheBackup()
    {
        const uint wallet = (uint)Chunks.Wallet << KeyValueSave.CUSTOM_BITSHIFT;
        m_game.Boot();
        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 30, save: true, updateUI: false);
        // Copied before the spoiling, so the backup still holds a good wallet. Further down the
        // order is reversed and both copies carry the bad record.
        File.Copy(SaveFile, SaveFile + ".bak", overwrite: true);
        Spoil(wallet);

        m_game.ReturnAfterCrash();
        Assert.Equal(30, BootedGame.Gems);
        Assert.Empty(HeardAlerts.Texts);

        Spoil(wallet);
        File.Copy(SaveFile, SaveFile + ".bak", overwrite: true);
        m_game.ReturnAfterCrash();
        Assert.Equal([Chunks.Wallet], ProfileManager.Instance!.PlayerProfile.LostRecords);
        Assert.EndsWith("CoreSave.sav.bad2", Assert.Single(HeardAlerts.Texts));
    }

    [Fact]
    public void LostSettingsTakeNothingElseWithThem()
    {
        m_game.Boot();
        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 30, save: true, updateUI: false);
        Spoil(KeyValueSave.DEFAULT_CHUNK);
        File.Copy(SaveFile, SaveFile + ".bak", overwrite: true);
        m_game.ReturnAfterCrash();
        Assert.Equal(30, BootedGame.Gems);
        // The settings are not listed among the lost records, though the player is still told
        // which files were kept.
        Assert.Empty(ProfileManager.Instance!.PlayerProfile.LostRecords);
        Assert.EndsWith("CoreSave.sav.bad, CoreSave.sav.bak.bad", Assert.Single(HeardAlerts.Texts));
        m_game.CloseAndReturn();
        Assert.Equal(30, BootedGame.Gems);
        // A further close and return must not repeat the message.
        Assert.Single(HeardAlerts.Texts);
    }

    /// <summary>Writes a sound record with something else in it than its owner expects.</summary>
    private void Spoil(uint spoilt)
    {
        var (digest, id, data) = (default(Digest128), 0u, Array.Empty<byte>());
        // The whole file is read into memory first, because File.Create on the next line empties
        // it.
        using var reader = new SaveRecordReader(new MemoryStream(File.ReadAllBytes(SaveFile)));
        using var writer = new SaveRecordWriter(File.Create(SaveFile));
        while (reader.ReadChunk(ref digest, ref id, ref data))
        {
            data = id == spoilt ? KVSSerializer.Instance.Serialize(5) : data;
            // The digest is worked out anew from the replaced data, so the record passes as intact
            // and fails only when its owner reads a number where it expects something else.
            writer.WriteChunk(Digest128.Of(data), data, id);
        }
    }
}
