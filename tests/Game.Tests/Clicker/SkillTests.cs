using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

public sealed class SkillTests : KitchenTest
{
    private SkillsManager Skills => Kitchen.Engine.SkillsManager;

    [Fact]
    public void RestsOnlyAfterItsWorkIsDone()
    {
        var skill = Use("Skill_1");
        var (work, rest) = (skill.Definition.Duration, skill.Definition.Cooldown);
        Kitchen.Game.Play(work - 1);
        Assert.Equal((true, rest), (skill.BuffIsActive, skill.CurrentCooldown));
        Skills.OnAppResumedTime(TimeSpan.FromSeconds(200));
        App.GameEventManager.ResetAllSkills();
        Assert.Equal(rest, skill.CurrentCooldown);

        Kitchen.Game.Play(2);
        Assert.False(skill.BuffIsActive);
        Assert.InRange(skill.CurrentCooldown, rest - 1.5, rest - 0.5);
        Skills.OnAppResumedTime(TimeSpan.FromSeconds(-3600));
        Skills.OnAppResumedTime(TimeSpan.FromSeconds(200));
        Assert.InRange(skill.CurrentCooldown, rest - 201.5, rest - 200.5);
        Kitchen.Game.Play(rest - 200);
        Assert.True(skill.IsOffCooldown());
    }

    [Fact]
    public void IsUnlockedByTheMainCatsLevelAndPaidInPowersOfItsPrice()
    {
        var skill = Skills.Skills[0];
        var definition = skill.Definition;
        Kitchen.Coins = 1e12;
        Kitchen.Engine.BaseClickerGenerator.SetLevel(definition.UnlockLevel - 1);
        Assert.False(Skills.UnlockSkill(skill));
        Kitchen.Engine.BaseClickerGenerator.SetLevel(definition.UnlockLevel);
        var price = Kitchen.Engine.BaseClickerGenerator.CostByLevel(definition.UnlockLevel);
        Assert.True(Skills.UnlockSkill(skill));
        Assert.False(Skills.UnlockSkill(skill));
        Assert.True(Skills.LevelSkill(skill));
        Assert.True(Skills.LevelSkill(skill));
        var (unlock, level) = (price * definition.UnlockCostMultiplier, price * definition.LevelUpCostMultiplier);
        Assert.Equal(1e12 - unlock - level - (level * level), Kitchen.Coins);
        Kitchen.Coins = 1;
        Assert.False(Skills.LevelSkill(skill));
        Assert.Equal(3, skill.Level);
    }

    [Fact]
    public void SurvivesASaveThatNamesASkillNobodyKnows()
    {
        var record = Kitchen.Game.Profile.PlayerProfile.ClickerPlayerProfileSkills.Skills;
        record.Add(new SkillSave("Skill_99", -5, true, 4));
        Skills.LoadSkills(ModeType.MainMode);
        Assert.Equal("Skill_1", Skills.Skills[0].Definition.ID);
        Assert.Equal((true, 4.0, 0.0), (Skills.Skills[0].IsUnlocked, Skills.Skills[0].Level, Skills.Skills[0].CurrentCooldown));
    }

    [Fact]
    public void AnEventHasItsOwnOrder()
    {
        var happening = App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().Definitions[0];
        happening.SkillsOrder.Clear();
        happening.SkillsOrder.AddRange([2, 0, 1, 3, 4, 5]);
        Party.Begin(happening.ID);
        ModeManager.Instance!.ChangeMode(ModeType.EventMode);
        Kitchen.Game.Play(3);
        Assert.Equal("Skill_3", Skills.Skills[0].Definition.ID);
        Assert.Equal(App.DefinitionManager.GetBuffDefinitionByID("Skill_1")!.UnlockLevel, Skills.Skills[0].Definition.UnlockLevelByMode);
    }

    [Theory]
    [InlineData(-3600)]
    [InlineData(100)]
    public void AWrongClockNeverMakesAnythingLastLonger(double secondsAway)
    {
        var skill = Use("Skill_1");
        Kitchen.Game.Play(skill.Definition.Duration + 1);
        Progression.AutoClickerManager.Instance!.ActivateAutoClickerFromTicket();
        Progression.EarningsMultiplierManager.Instance!.GainMultiplier(2);
        var before = TimesLeft();
        ProfileManager.SaveProfile(instant: true);
        var now = Kitchen.Game.Clock.Seconds;
        Restart(now + secondsAway);
        Progression.OfflineEarningsManager.Instance!.CheckEarningsOnBoot();
        var expected = Math.Max(0, secondsAway);
        foreach (var (old, left) in before.Zip(TimesLeft()))
            Assert.Equal(old - expected, left, tolerance: 1.1);

        double[] TimesLeft() =>
        [
            Skills.Skills[0].CurrentCooldown,
            Progression.AutoClickerManager.Instance!.TimeRemaining(),
            Progression.EarningsMultiplierManager.Instance!.GetTimeRemaining(),
        ];
    }

    private Skill Use(string id)
    {
        var skill = Skills.GetskillByID(id)!;
        skill.Unlock();
        Skills.UseSkill(skill);
        return skill;
    }
}
