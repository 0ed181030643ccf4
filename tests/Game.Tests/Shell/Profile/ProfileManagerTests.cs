using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

public sealed class ProfileManagerTests : IDisposable
{
    private const double c_frame = 1 / 30.0;

    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;

    private string SaveFile => Path.Combine(m_folder, "CoreSave.sav");

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void ThePlayerFindsEverythingAgain()
    {
        using (var game = new TestGame(m_folder))
        {
            game.Wallet.AddCurrency(CurrencyType.Premium, 7, save: false, updateUI: false);
            game.Profile.PlayerProfile.ClickerPlayerProfileTowerProgression.Node = 3;
            AudioManager.Instance.SetMusicVolume(0.3f);
            ProfileManager.SaveProfile(instant: true);
            game.Wallet.AddCurrency(CurrencyType.Premium, 1, save: false, updateUI: false);
        }

        AudioManager.Instance = new AudioManager();
        using var next = new TestGame(m_folder);
        Assert.Equal(0.3f, AudioManager.Instance.MusicVolume);
        AudioManager.Instance = new AudioManager();
        Assert.Equal(7, next.Wallet.GetCurrency(CurrencyType.Premium).Value);
        Assert.Equal(3, next.Profile.PlayerProfile.ClickerPlayerProfileTowerProgression.Node);
        Assert.Equal(0, next.Profile.PlayerProfile.ClickerPlayerProfileProgression.Node);
    }

    [Fact]
    public void TheRunningGameIsTakenOverAndRunsOn()
    {
        string[] choice = ["a", "b"];
        using (var game = new TestGame(m_folder))
        {
            game.Profile.PlayerProfile.ClickerPlayerProfileProgression.NextProgressionRewardIDs = [.. choice];
            StartManagers(game);
            var engine = ClickerEngine.Instance!;
            engine.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[1]);
            engine.BaseClickerGenerator.LevelUp(4);
            engine.SkillsManager.Skills[2].Unlock();
            WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 12;
            PlayerInventoryManager.Instance!.RewardItem(App.DefinitionManager.GetItemDatabase().Definitions[3], 2, "test");
            LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager.GainSticker("s", 2);
            EarningsMultiplierManager.Instance!.GainMultiplier(2);
            AutoClickerManager.Instance!.ActivateAutoClickerFromTicket();
            App.GameStateManager.ShouldSaveLastDateTime = true;
            ProfileManager.SaveProfile(instant: true);
        }

        using var next = new TestGame(m_folder);
        StartManagers(next);
        var cats = ClickerEngine.Instance!;
        Assert.Equal(App.DefinitionManager.GetIdleGeneratorDefinitions()[1].ID, Assert.Single(cats.BaseIdleGenerators).ID);
        Assert.Equal(5, cats.BaseClickerGenerator.Level);
        Assert.Equal([2], cats.SkillsManager.Skills.Select((skill, i) => skill.IsUnlocked ? i : -1).Where(i => i >= 0));
        Assert.Equal(12, WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression);
        Assert.Equal(2, Assert.Single(PlayerInventoryManager.Instance!.OwnedItems).StarLevel);
        Assert.Equal("s", Assert.Single(LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager.StickerCollection).ID);
        Assert.Equal(2, EarningsMultiplierManager.Instance!.GetMultiplierLevel());
        Assert.True(AutoClickerManager.Instance!.IsActive);
        Assert.Equal(next.Clock.UtcNow, next.Profile.PlayerProfile.ClickerPlayerProfileStats.LastSaveDateTime);
        Assert.Equal(choice, next.Profile.PlayerProfile.ClickerPlayerProfileProgression.NextProgressionRewardIDs);
    }

    [Theory]
    [InlineData(10, 170)]
    [InlineData(300, 1)]
    public void DeferredSavesAreMergedIntoOne(int framesBefore, int framesUntilWritten)
    {
        using var game = new TestGame(m_folder);
        Play(game, framesBefore);
        ProfileManager.SaveProfile(instant: false);
        Play(game, framesUntilWritten - 1);
        ProfileManager.SaveProfile(instant: false);
        Assert.False(File.Exists(SaveFile));

        Play(game, 1);
        Assert.True(File.Exists(SaveFile));
        Play(game, 400);
        Assert.False(File.Exists(SaveFile + ".bak"));
    }

    [Fact]
    public void WhatTheDiskRefusesIsTriedAgain()
    {
        using var game = new TestGame(m_folder);
        var obstacle = Directory.CreateDirectory(SaveFile + ".tmp");
        ProfileManager.SaveProfile(instant: true);
        obstacle.Delete();
        Assert.False(File.Exists(SaveFile));
        Play(game, 200);
        Assert.True(File.Exists(SaveFile));
    }

    [Fact]
    public void NothingIsWrittenWhileSavingIsBlockedOrTheGameLoads()
    {
        using var game = new TestGame(m_folder);
        game.Profile.BlockSave = true;
        ProfileManager.SaveProfile(instant: true);
        game.Profile.BlockSave = false;
        App.GameStateManager.ChangeGameState(GameState.Loading);
        ProfileManager.SaveProfile(instant: false);
        App.GameStateManager.ChangeGameState(GameState.Playing);
        Play(game, 400);
        Assert.False(File.Exists(SaveFile));
    }

    [Fact]
    public void WhatOthersSaveNeverTakesCoinsWithoutTheLevelsTheyBought()
    {
        using (var game = new TestGame(m_folder))
        {
            StartManagers(game);
            game.Wallet.AddCurrency(CurrencyType.Soft, 1000, save: true, updateUI: false);
            ClickerEngine.Instance!.LevelUpClickerGenerator(ClickerEngine.Instance.BaseClickerGenerator, 1);
            Assert.True(game.Wallet.GetCurrency(CurrencyType.Soft).Value < 1000);
            DefaultSave.Instance.SetString("calendar", "new");
            DefaultSave.Instance.SaveSoon();
        }

        using var next = new TestGame(m_folder);
        StartManagers(next);
        Assert.Equal(
            ClickerEngine.Instance!.BaseClickerGenerator.Level > 1, next.Wallet.GetCurrency(CurrencyType.Soft).Value < 1000);
    }

    [Fact]
    public void AChangeThatFailsHoldsUpNoLaterSave()
    {
        using var game = new TestGame(m_folder);
        Assert.Throws<InvalidOperationException>(() => game.Profile.Change(static () => throw new InvalidOperationException()));
        ProfileManager.SaveProfile(instant: true);
        Assert.True(File.Exists(SaveFile));
    }

    [Fact]
    public void ARecordThatCannotBeReadIsKeptAsideAndTheRestGoesOn()
    {
        WriteRecords((Chunks.Wallet, 5), (Chunks.Stats, new Dictionary<string, int> { ["FriendAddedRewardIndex"] = 4 }));
        var damaged = File.ReadAllBytes(SaveFile);

        using var game = new TestGame(m_folder);
        ProfileManager.SaveProfile(instant: true);

        Assert.Equal([Chunks.Wallet], game.Profile.PlayerProfile.LostRecords);
        Assert.Equal(4, game.Profile.PlayerProfile.ClickerPlayerProfileStats.FriendAddedRewardIndex);
        Assert.Equal(damaged, File.ReadAllBytes(SaveFile + ".bad"));
        Assert.Contains("Wallet", File.ReadAllText(Path.Combine(m_folder, "faults.txt")), StringComparison.Ordinal);
    }

    [Fact]
    public void OldSavesKeepTheirItems()
    {
        using var game = new TestGame(m_folder);
        var outfit = App.DefinitionManager.GetItemFanDatabase().Definitions[0];
        var record = new ClickerPlayerProfileItems
        {
            OwnedItems = [new("dropped", 1, 1)],
            Items = [new("a", 2.5, 1.5)],
            ItemFans = [new(outfit.ID, 1, 1, true, null), new("unknown", 1, 1, true, null)],
        };

        record.MigrateSaveTo1_3();
        record.MigrateSaveTo1_3();

        Assert.Null(record.Items);
        Assert.Null(record.ItemFans);
        Assert.Equal(("a", 2, 2), (record.OwnedItems[0].ID, record.OwnedItems[0].Count, record.OwnedItems[0].StarLevel));
        Assert.Equal(outfit.RequiredItemIDs, record.OwnedItems.Skip(1).Select(item => item.ID));
    }

    private static void StartManagers(TestGame game)
    {
        game.Add<LimitedTimeEventsManager>();
        game.Add<PlayerInventoryManager>();
        game.Add<FanInventoryManager>();
        game.Add<ClickerEngine>();
        game.Add<WorldProgressionManager>();
        game.Add<ProgressionRewardManager>();
        game.Add<PrestigeManager>();
        game.Add<EarningsMultiplierManager>();
        game.Add<AutoClickerManager>();
    }

    private static void Play(TestGame game, int frames)
    {
        for (var i = 0; i < frames; i++)
            game.Play(c_frame / 2);
    }

    private void WriteRecords(params (Chunks Id, object Record)[] records)
    {
        using var writer = new SaveRecordWriter(File.Create(SaveFile));
        foreach (var (id, record) in records)
        {
            var data = KVSSerializer.Instance.Serialize(record);
            writer.WriteChunk(Digest128.Of(data), data, (uint)id << KeyValueSave.CUSTOM_BITSHIFT);
        }
    }
}
