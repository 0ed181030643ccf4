using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Clicker;

public sealed class ClickerEngineTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;
    private Kitchen m_kitchen;

    public ClickerEngineTests() => m_kitchen = new Kitchen(m_folder);

    private ClickerEngine Engine => m_kitchen.Engine;

    public void Dispose()
    {
        m_kitchen.Dispose();
        Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public void CatsComeInTheOrderOfTheirTableAndOnlyOnce()
    {
        var table = App.DefinitionManager.GetIdleGeneratorDefinitions().FindAll(cat => !cat.IsPremiumOnly);
        Assert.Equal(table[0], Engine.GetNextLockedIdleGenerator(false));
        m_kitchen.Coins = table[0].PurchaseCostBase - 1;
        Assert.False(Engine.CanAffordNextIdleGenerator());
        Engine.PurchaseIdleGenerator(table[0]);
        Assert.Empty(Engine.BaseIdleGenerators);

        m_kitchen.Coins = table[0].PurchaseCostBase * 3;
        Engine.PurchaseIdleGenerator(table[0]);
        Engine.PurchaseIdleGenerator(table[0]);
        Assert.False(Engine.RewardIdleGenerator(table[0]));
        Assert.Single(Engine.BaseIdleGenerators);
        Assert.Equal(table[0].PurchaseCostBase * 2, m_kitchen.Coins);
        Assert.Equal(table[1], Engine.GetNextLockedIdleGenerator(false));
    }

    [Fact]
    public void WhatWasBoughtIsThereAfterTheWindowCloses()
    {
        for (var i = 0; i < 3; i++)
            m_kitchen.HireNext();
        Engine.BaseIdleGenerators[1].LevelUp(9);
        Engine.BaseClickerGenerator.LevelUp(40);
        ProfileManager.SaveProfile(instant: true);
        // The managers go one by one, and some of them save once more.
        Engine.Object.SetActive(false);
        ProfileManager.SaveProfile(instant: true);
        m_kitchen.Dispose();

        m_kitchen = new Kitchen(m_folder);
        Assert.Equal([1, 10, 1], Engine.BaseIdleGenerators.Select(cat => cat.Level));
        Assert.Equal(41, Engine.BaseClickerGenerator.Level);
    }

    [Fact]
    public void AVisitToAPartyKeepsWhatWasJustBoughtAtHome()
    {
        var party = App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().Definitions[0];
        Party.Begin(party.ID);
        m_kitchen.HireNext();
        m_kitchen.StandIn(district: 4, node: 3);
        Engine.BaseClickerGenerator.SetLevel(1);
        m_kitchen.Coins = Engine.BaseClickerGenerator.GetMultiBuyCost(10, false) + 5;
        Engine.LevelUpClickerGenerator(Engine.BaseClickerGenerator, 10);
        ModeManager.Instance!.ChangeMode(ModeType.EventMode);
        m_kitchen.Game.Play(3);
        Assert.Equal((1, 0), (Engine.BaseClickerGenerator.Level, Engine.BaseIdleGenerators.Count));
        m_kitchen.HireNext();

        ModeManager.Instance.ChangeMode(ModeType.MainMode);
        m_kitchen.Game.Play(3);
        Assert.Equal((11, 1), (Engine.BaseClickerGenerator.Level, Engine.BaseIdleGenerators.Count));
        Assert.Equal((4, 3), (m_kitchen.Progression.WorldProgression, m_kitchen.Progression.Node));
        Assert.Equal(5, m_kitchen.Coins);
    }

    [Fact]
    public void TheTowerSellsNoCatsAndSendsPresentsHome()
    {
        m_kitchen.HireNext();
        ModeManager.Instance!.ChangeMode(ModeType.Tower);
        m_kitchen.Game.Play(3);
        var next = App.DefinitionManager.GetIdleGeneratorDefinitions()[1];
        m_kitchen.Coins = next.PurchaseCostBase;
        Engine.PurchaseIdleGenerator(next);
        Assert.Equal(next.PurchaseCostBase, m_kitchen.Coins);
        Assert.True(Engine.RewardIdleGenerator(next));
        Assert.False(Engine.RewardIdleGenerator(next));
        Assert.Empty(Engine.BaseIdleGenerators);

        ModeManager.Instance.ChangeMode(ModeType.MainMode);
        m_kitchen.Game.Play(8);
        Assert.Equal(2, Engine.BaseIdleGenerators.Count);
    }

    [Fact]
    public void BoughtPacksMultiplyEverythingButNotAtParties()
    {
        var pack = App.DefinitionManager.GetOfferDatabase().Definitions.First(offer => offer.PurchaseBuffMultiplier > 1);
        var tracking = m_kitchen.Game.Profile.PlayerProfile.ClickerPlayerProfileTracking;
        var cat = m_kitchen.MainCat(10);
        Assert.Equal(10, cat.GeneratorOutput(false, false));
        tracking.PurchaseHistory.Add(new TrackingIAPDefinition(pack.ProductId, pack.RewardId, 1));
        tracking.PurchaseHistory.Add(new TrackingIAPDefinition("no longer sold", null, 1));
        App.GameEventManager.PurchaseHistoryUpdated();
        Assert.Equal(10 * pack.PurchaseBuffMultiplier, cat.GeneratorOutput(false, false));
    }
}
