using System.Numerics;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Robot;

/// <summary>A patient player with steady hands. It tells of everything it does for the first time.</summary>
public sealed class RobotPlayer(HeadlessGame game, RobotHabits habits, Action<string, double, double> milestone)
{
    private const double StepSeconds = 0.1;
    private const double SecondsBetweenPurchases = 1;
    private const double SecondsPerDay = 86400;

    private readonly HashSet<string> m_reached = [];
    private double m_played;
    private double m_tapsDue;
    private double m_nextPurchase;

    public void Play(double days)
    {
        App.GameEventManager.OnBossEnded += result =>
        {
            Reach("first_boss");
            if (result == BossResult.Won)
                Reach("first_win");
        };
        App.GameEventManager.OnIdleGeneratorPurchased += _ => Reach("first_cat");
        App.GameEventManager.OnPrestigeSequenceEnd += () => Reach("first_prestige");
        App.GameEventManager.OnWorldProgressionComplete += OnDistrictDone;

        var session = habits.MinutesPerSession * 60;
        var pause = SecondsPerDay / habits.SessionsPerDay - session;
        while (game.SecondsSinceStart < days * SecondsPerDay)
        {
            PlaySession(session);
            game.StayAway(pause);
        }
    }

    public void PlaySession(double seconds)
    {
        for (var end = m_played + seconds; m_played < end; m_played += StepSeconds)
        {
            m_tapsDue += habits.TapsPerSecond * StepSeconds;
            for (; m_tapsDue >= 1; m_tapsDue--)
                App.GameEventManager.PlayerClicked(Vector2.Zero);
            game.Step(StepSeconds);
            if (m_played < m_nextPurchase)
                continue;
            m_nextPurchase = m_played + SecondsBetweenPurchases;
            CoinStackManager.Instance!.ClaimAllCoinStacks(skipFlyingIcons: false);
            FaceTheRival();
            if (habits.Buys)
                Spend();
        }
    }

    private void OnDistrictDone(ProgressionData progression)
    {
        if (progression.WorldProgression % 10 == 0)
            Reach($"district_{progression.WorldProgression:0}");
    }

    private void Reach(string name)
    {
        if (m_reached.Add(name))
            milestone(name, m_played, game.SecondsSinceStart / SecondsPerDay);
    }

    private void FaceTheRival()
    {
        var progression = game.World.CurrentProgressionData;
        if (progression.IsLooping && App.GameStateManager.IsPlaying && !game.World.ProgressionPaused
            && game.World.CanBeatBoss())
            game.World.StartBossButtonPressed();
    }

    /// <summary>New faces first, then whatever a cat waits for, then levels where they are cheapest.</summary>
    private void Spend()
    {
        var engine = game.Engine;
        while (engine.GetNextLockedIdleGenerator(includePremium: false) is { } next
            && next.PurchaseCostBase <= game.Coins)
            engine.PurchaseIdleGenerator(next);
        foreach (var generator in engine.BaseIdleGenerators)
        {
            if (generator.CanBuyNextBuff(game.Coins))
                engine.PurchaseBuffIdleGenerator(generator);
            if (generator.HasReachedLevelCap)
                engine.PurchaseGeneratorLevelCap(generator);
        }
        UsePowers(engine.SkillsManager);

        engine.LevelUpClickerGenerator(engine.BaseClickerGenerator, Affordable(engine.BaseClickerGenerator, 0.5));
        for (var i = engine.BaseIdleGenerators.Count - 1; i >= 0; i--)
        {
            var generator = engine.BaseIdleGenerators[i];
            engine.LevelUpIdleGenerator(generator, Affordable(generator, 0.5));
        }

        var prestige = PrestigeManager.Instance!;
        if (prestige.CanPrestige() && App.GameStateManager.IsPlaying && prestige.GetNextPrestigeCurrencyAmount() >= 2)
            prestige.Prestige();
        var golden = prestige.PrestigeSkillsManager;
        golden.UnlockNextSkill();
        foreach (var skill in golden.UnlockedSkills)
            golden.LevelSkill(skill);
    }

    private double Affordable(BaseGenerator generator, double shareOfCoins) =>
        generator.GetMultiBuyMax(game.Coins * shareOfCoins, useLevelCap: true);

    private static void UsePowers(SkillsManager powers)
    {
        foreach (var power in powers.Skills)
        {
            powers.UnlockSkill(power);
            powers.UseSkill(power);
        }
    }
}
