using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public sealed class ModeManagerTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly List<string> m_heard = [];

    public ModeManagerTests()
    {
        m_game.AddAllManagers();
        Party.Begin();
        App.GameEventManager.OnModeLoadProgress += share => m_heard.Add($"{share * 100:0}");
        App.GameEventManager.OnModeChangeLoadStarted += type => m_heard.Add($"load {type}");
        App.GameEventManager.OnModeChangeStarted += (type, _, _) => m_heard.Add($"start {type}");
        App.GameEventManager.OnModeChangeGenerators += (_, _, _) => m_heard.Add("cats");
        App.GameEventManager.OnModeChangeFinished += (type, _) => m_heard.Add($"finish {type}");
        App.GameEventManager.OnModeChangeLoadFinished += (type, _) => m_heard.Add($"done {type}");
    }

    private static ModeManager Modes => ModeManager.Instance!;

    public void Dispose() => m_game.Dispose();

    [Theory]
    [InlineData(false, "0 load EventMode 10 12 19 20 25 start EventMode cats 50 finish EventMode 100 done EventMode")]
    [InlineData(true, "0 load EventMode 10 12 15 18 19 20 25 start EventMode cats 50 finish EventMode 100 done EventMode")]
    public void AnEventIsEnteredStepByStepWhileTheGameStandsStill(bool isFighting, string steps)
    {
        BossResult? ended = null;
        App.GameEventManager.OnBossEnded += result => ended = result;
        if (isFighting)
        {
            WorldProgressionManager.Instance!.StartBossButtonPressed();
            m_game.Play(2);
            Assert.True(App.GameStateManager.IsVersingBoss);
        }

        Modes.ChangeMode(ModeType.EventMode);
        Assert.True(Modes.IsChangingModes);
        m_game.Play(0.9);
        Assert.True(App.GameStateManager.IsPaused);
        m_game.Play(3);
        Assert.Equal(steps, string.Join(' ', m_heard));
        Assert.Equal(isFighting ? BossResult.Retreated : null, ended);
        Assert.Equal((ModeType.EventMode, false), (ModeManager.Current, App.GameStateManager.IsPaused));
    }

    [Fact]
    public void AnEventHasCoinsOfItsOwn()
    {
        m_game.Wallet.SetCurrency(CurrencyType.Soft, 100, save: false, updateUI: false);
        EnterEvent();
        Assert.Equal(0, m_game.Wallet.GetCurrency(CurrencyType.Soft).Value);
        Assert.Equal("<sprite name=EventSoft>", RichTextIconFormatter.FormatCurrencyIcon(CurrencyType.Soft));
        var told = new List<string>();
        m_game.Wallet.OnCurrencyChanged += (type, _, _) => told.Add($"changed {type}");
        m_game.Wallet.OnCurrencyUpdated += (type, _, _) => told.Add($"updated {type}");
        m_game.Wallet.OnCurrencySpent += (type, _, _, _) => told.Add($"spent {type}");
        m_game.Wallet.AddCurrency(CurrencyType.Soft, 9, save: false, updateUI: false);
        m_game.Wallet.SpendCurrency(CurrencyType.Soft, 2, "", save: false, updateUI: true, trackSpend: true);
        Assert.Equal(["changed EventSoft", "changed EventSoft", "updated Soft", "spent Soft"], told);
        Modes.ChangeMode(ModeType.MainMode);
        m_game.Play(3);
        Assert.Equal(100, m_game.Wallet.GetCurrency(CurrencyType.Soft).Value);
        EnterEvent();
        Assert.Equal(7, m_game.Wallet.GetCurrency(CurrencyType.Soft).Value);
    }

    [Theory]
    [InlineData(CurrencyType.Soft)]
    [InlineData(CurrencyType.SoftSubNodeValue)]
    public void WhatAnEventPaysReachesItsOwnPurseEvenAfterACrash(CurrencyType type)
    {
        EnterEvent();
        App.GameEventManager.CurrencyEarned(
            type, 20, null, default, false, CurrencyFlyingPositionConversionType.None, useMaxIcons: true, 5);
        Modes.ChangeMode(ModeType.MainMode);
        var kept = m_game.Profile.PlayerProfile.WalletSave.PendingCurrency;
        Assert.Equal(5, kept.Count(share => share is { Type: CurrencyType.EventSoft, Value: >= 4 }));
    }

    [Fact]
    public void WhoWantsToLeaveWhileEnteringLeavesAfterwards()
    {
        Modes.ChangeMode(ModeType.EventMode);
        Modes.ChangeMode(ModeType.MainMode);
        m_game.Play(1);
        Modes.ChangeMode(ModeType.MainMode);
        m_game.Play(5);
        Assert.Equal(ModeType.MainMode, ModeManager.Current);
        Assert.Equal(["done EventMode", "done MainMode"], m_heard.FindAll(step => step.StartsWith("done")));
    }

    [Fact]
    public void FromOnePlaceToAnotherThePlayerGoesThroughTheKitchen()
    {
        EnterEvent();
        Modes.ChangeMode(ModeType.Tower);
        m_game.Play(6);
        Assert.Equal(["done EventMode", "done MainMode", "done Tower"], m_heard.FindAll(step => step.StartsWith("done")));
        Assert.Equal(ModeType.Tower, ModeManager.Current);
    }

    [Fact]
    public void OnlyAPartyGivesTheCatAnotherLook()
    {
        var looks = m_game.Add<VisualDatabasesManager>();
        m_game.Profile.PlayerProfile.ClickerProfileCatStyle.CatStyle = new CatStyle("BaseCat");
        EnterEvent();
        Assert.NotEqual("BaseCat", looks.GetBaseCatStyle(forceBaseCat: false).ID);
        Modes.ChangeMode(ModeType.Tower);
        m_game.Play(6);
        Assert.Equal("BaseCat", looks.GetBaseCatStyle(forceBaseCat: false).ID);
    }

    [Fact]
    public void WithoutAnEventThereIsNothingToEnter()
    {
        LimitedTimeEventsManager.Instance!.SetCurrentEvent(null);
        Modes.ChangeMode(ModeType.EventMode);
        Assert.False(Modes.IsChangingModes);
    }

    [Fact]
    public void AChangeThatFailsLetsThePlayerGoOn()
    {
        m_game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnModeChangeStarted += static (_, _, _) => throw new InvalidOperationException("A screen is broken.");
        EnterEvent();
        Assert.Equal((false, false), (Modes.IsChangingModes, App.GameStateManager.IsPaused));
        Assert.Equal("done EventMode", m_heard[^1]);
    }

    private void EnterEvent()
    {
        Modes.ChangeMode(ModeType.EventMode);
        m_game.Play(3);
    }
}
