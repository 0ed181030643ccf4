/*
 * Checks how missions count the game's events, stop at their target and pay. Start hands a mission
 * a test definition and a save without progress, and notes its updates in m_news, where the
 * constructor's listener also notes completions. Tests then raise events by hand; two of them
 * compare the news as one string, so the order of the notices counts as well as their number.
 */
using System.Numerics;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

[Collection("Screen")]
public sealed class MissionTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly List<string> m_news = [];

    public MissionTests()
    {
        m_game.AddAllManagers();
        App.GameEventManager.OnMissionCompleted += _ => m_news.Add("complete");
    }

    [Fact]
    public void PlayTimeIsToldOncePerSecondAndStopsAtItsTarget()
    {
        var mission = Start(new MissionPlayTime(), MissionType.PlayTime, target: 2);
        // Three frames make 1.125 seconds, the first whole one, and so the first update. Six make
        // 2.25, which passes the target: completion is told before the update, the value is held
        // at 2, and frames 7 and 8 bring nothing.
        for (var frame = 1; frame <= 8; frame++)
        {
            m_news.Add($"{frame}");
            App.GameEventManager.TimeUpdated(0.375);
        }

        Assert.Equal("1 2 3 update 4 5 6 complete update 7 8", string.Join(' ', m_news));
        Assert.Equal(2, mission.CurrentValue);
    }

    [Fact]
    public void BitesCountByHandAndByItself()
    {
        var mission = Start(new MissionTapAndAutoTap(), MissionType.TapAndAutoTap, target: 3);
        App.GameEventManager.PlayerClicked(Vector2.Zero);
        App.GameEventManager.PlayerAutoClicked();
        Assert.False(mission.MissionCompleted);
        App.GameEventManager.PlayerClicked(null);
        Assert.True(mission.MissionCompleted);
        Assert.Equal("update update complete update", string.Join(' ', m_news));
    }

    [Fact]
    public void EachKindCountsItsOwnNewsUntilItIsPutAway()
    {
        var power = ClickerEngine.Instance!.SkillsManager.Skills[0];
        power.Unlock();
        var gift = new GameplayGift(App.DefinitionManager.GetGameplayGiftDatabase().Definitions[0]);
        var gifts = CurrentMissionManager.GetNewMission(new MissionDefinition { MissionType = MissionType.GameplayGifts })!;
        // Of two gifts the dismissed one does not count, of three powers the one not used by the
        // player does not, and the unlock mission stands at 1 without any news.
        Assert.Equal(
            (1, 2, 1),
            (Count(gifts, OpenOneOfTwoGifts), Count(new MissionCastSkills(), UsePowers), Count(new MissionUnlockFeature(), static () => { })));

        double Count(Mission mission, Action news)
        {
            // The same type can be given to each mission here, since its class decides what it
            // counts. The news comes twice, but after CleanUp it must not count.
            Start(mission, MissionType.SkillCasts, target: 5);
            news();
            mission.CleanUp();
            news();
            return mission.CurrentValue;
        }

        void OpenOneOfTwoGifts()
        {
            App.GameEventManager.GameplayGiftDismissed(gift);
            App.GameEventManager.GameplayGiftClaimed(gift);
        }

        void UsePowers()
        {
            foreach (var isPlayer in new[] { true, false, true })
            {
                power.ResetCooldown();
                power.TryUseSkill(isPlayer);
            }
        }
    }

    [Fact]
    public void ARewardIsPaidOnceAndNeverFoundUnclaimedBesideItsPayment()
    {
        var mission = Start(new MissionTrophies(), MissionType.Trophies, target: 1);
        var paid = 0.0;
        App.GameEventManager.OnCurrencyEarned += (type, amount, _, _, _, _, _, _) =>
        {
            Assert.Equal(CurrencyType.Premium, type);
            // At the moment of payment a save must already say claimed, or a game lost right here
            // could pay again.
            Assert.True(mission.ToSave().MissionRewardClaimed);
            paid += amount;
        };
        // The target is not reached yet, so this pays nothing and must leave the later claim open.
        mission.ClaimReward(Vector2.Zero);
        Assert.Equal(0, paid);
        App.GameEventManager.TrophyGained();
        mission.ClaimReward(Vector2.Zero);
        mission.ClaimReward(Vector2.Zero);
        Assert.Equal(10, paid);
    }

    public void Dispose() => m_game.Dispose();

    private Mission Start(Mission mission, MissionType type, double target)
    {
        mission.OnMissionUpdated += () => m_news.Add("update");
        mission.Initialize(
            new MissionDefinition { ID = "test", MissionType = type, TargetValue = target, RewardID = "mission_gems" },
            new MissionSaveData("test", 0, false));
        return mission;
    }
}
