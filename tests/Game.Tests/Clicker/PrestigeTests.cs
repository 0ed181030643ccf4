using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

public sealed class PrestigeTests : IDisposable
{
    private readonly Kitchen m_kitchen = new();

    private static PrestigeManager Prestige => PrestigeManager.Instance!;

    private double Stars => m_kitchen.Game.Wallet.GetCurrency(CurrencyType.Prestige).Value;

    public void Dispose() => m_kitchen.Dispose();

    [Theory]
    [InlineData(89, 999, 0, 0)]
    [InlineData(90, 1000, 1, 1)]
    [InlineData(105, 2500, 3, 2)]
    [InlineData(120, 1, 6, 0)]
    [InlineData(150, 1, 15, 0)]
    [InlineData(300, 1, 99, 0)]
    public void PaysForTrophiesAndForTheOthersLevels(double trophies, double levels, double forTrophies, double forLevels)
    {
        m_kitchen.StandIn(trophies);
        m_kitchen.Hire(1, levels);
        Assert.Equal((forTrophies, forLevels), (Prestige.ProgressionCurrencyAmount(), Prestige.IdleGeneratorCurrencyAmount()));
    }

    [Fact]
    public void PaysOnlyWhatIsNew()
    {
        m_kitchen.StandIn(trophies: 98);
        m_kitchen.Hire(1, 1900);
        var friend = m_kitchen.Hire(2, 600);
        m_kitchen.MainCat(1, level: 499);
        Prestige.Prestige();
        Assert.False(App.GameStateManager.IsPrestiging);

        m_kitchen.Engine.BaseClickerGenerator.LevelUp(1);
        m_kitchen.Coins = 1000;
        App.GameEventManager.CurrencyEarned(
            CurrencyType.Soft, 500, null, default, false, CurrencyFlyingPositionConversionType.None, true, 3);
        App.GameEventManager.CoinStackEarned(700, useMaxIcons: false, maxIcons: 2);
        Prestige.Prestige();
        Assert.True(App.GameStateManager.IsPrestiging);
        Assert.Equal((0, false), (m_kitchen.Coins, CoinStackManager.Instance!.HasCoinsOnTable()));
        m_kitchen.Game.Play(1.9);
        Assert.Equal(0, Stars);
        m_kitchen.Game.Play(1.5);
        Assert.Equal((4, 0), (Stars, m_kitchen.Coins));
        Assert.True(App.GameStateManager.IsPlaying);
        Assert.Equal((98, 600), (m_kitchen.Progression.WorldProgression, friend.Level));

        Assert.Equal(0, Prestige.GetNextPrestigeCurrencyAmount());
        Prestige.Prestige();
        m_kitchen.Game.Play(4);
        Assert.Equal(4, Stars);
        friend.LevelUp(500);
        Assert.Equal(1, Prestige.GetNextPrestigeCurrencyAmount());
    }

    [Fact]
    public void APartyPaysForItselfAndBeginsAtNothing()
    {
        m_kitchen.Hire(1, 2000);
        m_kitchen.MainCat(1, level: 500);
        Crown();
        Assert.Equal(2, Stars);

        Party.Begin();
        for (var party = 1; party <= 2; party++)
        {
            Enter(ModeType.EventMode);
            m_kitchen.Hire(1, 2000);
            m_kitchen.MainCat(1, level: 500);
            Assert.Equal(2, Prestige.GetNextPrestigeCurrencyAmount());
            Crown();
            Assert.Equal((0, 2 + 2 * party), (Prestige.GetNextPrestigeCurrencyAmount(), Stars));
            Enter(ModeType.MainMode);
            Assert.Equal(0, Prestige.GetNextPrestigeCurrencyAmount());
            m_kitchen.Game.Profile.PlayerProfile.ClickerProfileEvents.HasClaimedEventRewards = true;
        }

        void Enter(ModeType mode)
        {
            ModeManager.Instance!.ChangeMode(mode);
            m_kitchen.Game.Play(4);
            Assert.Equal(mode, ModeManager.Current);
        }

        void Crown()
        {
            Prestige.Prestige();
            m_kitchen.Game.Play(4);
        }
    }

    [Fact]
    public void EndsAFightFirst()
    {
        BossResult? ended = null;
        App.GameEventManager.OnBossEnded += result => ended = result;
        m_kitchen.MainCat(1, level: 500);
        m_kitchen.StandIn(trophies: 30);
        m_kitchen.World.StartBossButtonPressed();
        m_kitchen.Game.Play(3);
        Prestige.Prestige();
        m_kitchen.Game.Play(4);
        Assert.Equal(BossResult.Retreated, ended);
        Assert.True(App.GameStateManager.IsPlaying);
        Assert.Null(m_kitchen.World.BossProgression);
    }

    [Fact]
    public void EndsTheNextFightAsWellIfItBeginsWhileTheLastTrophyFlies()
    {
        m_kitchen.MainCat(1, level: 500);
        m_kitchen.StandIn(trophies: 9);
        Fight();
        m_kitchen.World.ProgressSubNodeWithAllGenerators(1e99);
        Prestige.Prestige();
        m_kitchen.Game.Play(3);
        Fight();
        App.UIEventManager.WorldProgressionUIRefresh();
        m_kitchen.Game.Play(6);
        Assert.Null(m_kitchen.World.BossProgression);
        Assert.True(App.GameStateManager.IsPlaying && Prestige.CanPrestige());

        void Fight()
        {
            m_kitchen.World.StartBossButtonPressed();
            m_kitchen.Game.Play(1.6);
        }
    }

    [Fact]
    public void LeavesAFightAloneThatBeginsElsewhereMeanwhile()
    {
        m_kitchen.MainCat(1, level: 500);
        Prestige.Prestige();
        ModeManager.Instance!.ChangeMode(ModeType.Tower);
        m_kitchen.Game.Play(4);
        Assert.True(App.GameStateManager.IsVersingBoss && Prestige.CanPrestige());
    }

    [Fact]
    public void ACoronationNeedsNoPictures()
    {
        m_kitchen.Game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnPrestigeSequenceStart += Fail;
        App.GameEventManager.OnPrestige += Fail;
        App.GameEventManager.OnPrestigeSequenceEnd += Fail;
        m_kitchen.Hire(1, 2000);
        m_kitchen.MainCat(1, level: 500);
        m_kitchen.Coins = 70;
        Prestige.Prestige();
        m_kitchen.Game.Play(4);
        Assert.Equal((2, 0, true), (Stars, m_kitchen.Coins, App.GameStateManager.IsPlaying));
        Assert.True(Prestige.CanPrestige());

        static void Fail() => throw new InvalidOperationException("A picture is missing.");
    }

    [Fact]
    public void GoldenSkillsWorkForGoodButNotInEvents()
    {
        var skills = Prestige.PrestigeSkillsManager;
        m_kitchen.Game.Wallet.SetCurrency(CurrencyType.Prestige, 200, save: false, updateUI: false);
        while (skills.GetNextSkill() is { } next)
        {
            skills.UnlockNextSkill();
            Assert.True(next.IsUnlocked);
        }
        Assert.Equal(
            ["prestige_skill_1", "prestige_skill_4", "prestige_skill_2", "prestige_skill_3"],
            m_kitchen.Engine.BuffManager.GetActiveBuffs().Select(buff => buff.ID));
        var price = skills.Skills[0].Definition.LevelUpCostMultiplier;
        var stars = Stars;
        foreach (var factor in new[] { 1, 2, 6 })
        {
            skills.LevelSkill(skills.Skills[0]);
            Assert.Equal(stars -= price * factor, Stars);
        }
        Assert.Equal(4, BuffLevel());

        App.GameEventManager.ModeChangeStarted(ModeType.EventMode, ModeType.MainMode, null);
        skills.LevelSkill(skills.Skills[0]);
        Assert.Empty(m_kitchen.Engine.BuffManager.GetActiveBuffs());
        App.GameEventManager.ModeChangeStarted(ModeType.MainMode, ModeType.EventMode, null);
        App.GameEventManager.ModeChangeStarted(ModeType.DailyDonut, ModeType.MainMode, null);
        Assert.Equal(4, m_kitchen.Engine.BuffManager.GetActiveBuffs().Count);
        Assert.Equal(5, BuffLevel());

        double BuffLevel() =>
            m_kitchen.Engine.BuffManager.GetActiveBuffs().Single(buff => buff.ID == "prestige_skill_1").Level;
    }
}
