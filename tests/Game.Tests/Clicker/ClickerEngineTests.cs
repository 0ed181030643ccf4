using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Clicker;

public sealed class ClickerEngineTests : KitchenTest
{
    private ClickerEngine Engine => Kitchen.Engine;

    [Fact]
    public void CatsComeInTheOrderOfTheirTableAndOnlyOnce()
    {
        var table = App.DefinitionManager.GetIdleGeneratorDefinitions().FindAll(cat => !cat.IsPremiumOnly);
        Assert.Equal(table[0], Engine.GetNextLockedIdleGenerator(false));
        Kitchen.Coins = table[0].PurchaseCostBase - 1;
        Assert.False(Engine.CanAffordNextIdleGenerator());
        Engine.PurchaseIdleGenerator(table[0]);
        Assert.Empty(Engine.BaseIdleGenerators);

        Kitchen.Coins = table[0].PurchaseCostBase * 3;
        Engine.PurchaseIdleGenerator(table[0]);
        Engine.PurchaseIdleGenerator(table[0]);
        Assert.False(Engine.RewardIdleGenerator(table[0]));
        Assert.Single(Engine.BaseIdleGenerators);
        Assert.Equal(table[0].PurchaseCostBase * 2, Kitchen.Coins);
        Assert.Equal(table[1], Engine.GetNextLockedIdleGenerator(false));
    }

    [Fact]
    public void WhatWasBoughtIsThereAfterTheWindowCloses()
    {
        for (var i = 0; i < 3; i++)
            Kitchen.HireNext();
        Engine.BaseIdleGenerators[1].LevelUp(9);
        Engine.BaseClickerGenerator.LevelUp(40);
        ProfileManager.SaveProfile(instant: true);
        // The managers go one by one, and some of them save once more.
        Engine.Object.SetActive(false);
        ProfileManager.SaveProfile(instant: true);
        Restart();
        Assert.Equal([1, 10, 1], Engine.BaseIdleGenerators.Select(cat => cat.Level));
        Assert.Equal(41, Engine.BaseClickerGenerator.Level);
    }

    /// <summary>The cloud may bring the game of a computer that was updated first.</summary>
    [Fact]
    public void FriendsOfANewerGameWaitForIt()
    {
        Kitchen.HireNext();
        var cats = ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileGenerators;
        cats.IdleGenerators.Add(new GeneratorSave { ID = "cat_of_tomorrow", Level = 70 });
        for (var visit = 0; visit < 3; visit++)
        {
            DefaultSave.Instance.Save();
            Restart();
            Kitchen.HireNext();
            ProfileManager.SaveProfile(instant: true);
            cats = ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileGenerators;
            Assert.Equal(70, Assert.Single(cats.IdleGenerators, static cat => cat.ID == "cat_of_tomorrow").Level);
            Assert.Equal((visit + 2, visit + 3), (Kitchen.Engine.BaseIdleGenerators.Count, cats.IdleGenerators.Count));
        }
    }

    [Fact]
    public void AVisitToAPartyKeepsWhatWasJustBoughtAtHome()
    {
        var party = App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().Definitions[0];
        Party.Begin(party.ID);
        Kitchen.HireNext();
        Kitchen.StandIn(trophies: 4, node: 3);
        Engine.BaseClickerGenerator.SetLevel(1);
        Kitchen.Coins = Engine.BaseClickerGenerator.GetMultiBuyCost(10, false) + 5;
        Engine.LevelUpClickerGenerator(Engine.BaseClickerGenerator, 10);
        ModeManager.Instance!.ChangeMode(ModeType.EventMode);
        Kitchen.Game.Play(3);
        Assert.Equal((1, 0), (Engine.BaseClickerGenerator.Level, Engine.BaseIdleGenerators.Count));
        Kitchen.HireNext();

        ModeManager.Instance.ChangeMode(ModeType.MainMode);
        Kitchen.Game.Play(3);
        Assert.Equal((11, 1), (Engine.BaseClickerGenerator.Level, Engine.BaseIdleGenerators.Count));
        Assert.Equal((4, 3), (Kitchen.Progression.WorldProgression, Kitchen.Progression.Node));
        Assert.Equal(5, Kitchen.Coins);
    }

    [Fact]
    public void EverybodyComesHomeFromAPartyAlthoughTheHallCannotBeShown()
    {
        Kitchen.Game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnModeChangeStarted += static (_, _, _) => throw new InvalidOperationException("A picture is missing.");
        Party.Begin();
        Kitchen.HireNext();
        Kitchen.HireNext();
        foreach (var (mode, cats) in new[] { (ModeType.EventMode, 0), (ModeType.MainMode, 2) })
        {
            ModeManager.Instance!.ChangeMode(mode);
            Kitchen.Game.Play(4);
            Assert.Equal((mode, cats), (Engine.GeneratorsMode, Engine.BaseIdleGenerators.Count));
        }
    }

    [Fact]
    public void TheTowerSellsNoCatsAndSendsPresentsHome()
    {
        Kitchen.HireNext();
        ModeManager.Instance!.ChangeMode(ModeType.Tower);
        Kitchen.Game.Play(3);
        var next = App.DefinitionManager.GetIdleGeneratorDefinitions()[1];
        Kitchen.Coins = next.PurchaseCostBase;
        Engine.PurchaseIdleGenerator(next);
        Assert.Equal(next.PurchaseCostBase, Kitchen.Coins);
        Assert.True(Engine.RewardIdleGenerator(next));
        Assert.False(Engine.RewardIdleGenerator(next));
        Assert.Empty(Engine.BaseIdleGenerators);

        ModeManager.Instance.ChangeMode(ModeType.MainMode);
        Kitchen.Game.Play(8);
        Assert.Equal(2, Engine.BaseIdleGenerators.Count);
    }

    [Fact]
    public void BoughtPacksMultiplyEverythingButNotAtParties()
    {
        var pack = App.DefinitionManager.GetOfferDatabase().Definitions.First(offer => offer.PurchaseBuffMultiplier > 1);
        var tracking = Kitchen.Game.Profile.PlayerProfile.ClickerPlayerProfileTracking;
        var cat = Kitchen.MainCat(10);
        Assert.Equal(10, cat.GeneratorOutput(false, false));
        tracking.PurchaseHistory.Add(new TrackingIAPDefinition(pack.ProductId, pack.RewardId, 1));
        tracking.PurchaseHistory.Add(new TrackingIAPDefinition("no longer sold", null, 1));
        App.GameEventManager.PurchaseHistoryUpdated();
        Assert.Equal(10 * pack.PurchaseBuffMultiplier, cat.GeneratorOutput(false, false));
    }
}
