using CrumbClub.Engine;

namespace CrumbClub.Game.Clicker;

[Collection("Screen")]
public sealed class BuffDescriptionTests : IDisposable
{
    private readonly ScreenStudio m_studio = new();

    public void Dispose() => m_studio.Dispose();

    [Theory]
    [InlineData(BuffType.Output, "Global", 0.5, true, "Everybody eats x0.50")]
    [InlineData(BuffType.Output, "Clicker", 0.5, false, "Your bites x1.50")]
    [InlineData(BuffType.Output, "Idle", 1, false, "Friends eat x2")]
    [InlineData(BuffType.Output, "cat_mochi", 12, false, "This cat eats x13")]
    [InlineData(BuffType.CritMultiplier, "Clicker", 0.5, false, "Lucky bites x1.5")]
    [InlineData(BuffType.Crit, "Global", 0.5, false, "")]
    [InlineData(BuffType.AutoTap, "Clicker", 2, false, "Free bites a second: 2")]
    public void TellsWhatATrickDoes(BuffType type, string target, double value, bool isAdditive, string expected)
    {
        var buff = new BuffDefinition { BuffType = type, BuffTargetType = target, Value = value, IsAdditive = isAdditive };
        var text = BuffDescriptionPopulator.GetBuffDescription(buff, Colour.White, 1);
        Assert.Equal(expected, text.Split(" <")[0]);
    }

    [Theory]
    [InlineData("Skill_1", BuffType.AutoTap, 8, 1, "8 extra bites a second", "+1")]
    [InlineData("Skill_1", BuffType.AutoTap, 8.5, 0.25, "8.50 extra bites a second", "+0.25")]
    [InlineData("Skill_2", BuffType.InstantProgression, 99, 50, "Almost 100 bites", "+50")]
    [InlineData("Skill_5", BuffType.Crit, 0.05, 0.01, "More than 6%", "+1%")]
    [InlineData("Skill_5", BuffType.Crit, 0.055, 0.005, "More than 6.50%", "+0.50%")]
    public void PowersHaveDecimalsOnlyWhereTheySaySomething(
        string id, BuffType type, double value, double increase, string description, string gain)
    {
        var power = new BuffDefinition { ID = id, BuffType = type, Value = value, ValueIncreasePerLevel = increase, Duration = 30 };
        Assert.StartsWith(description, BuffDescriptionPopulator.GetSkillBuffDescription(power, 1, Colour.White));
        Assert.Equal(gain, BuffDescriptionPopulator.GetSkillBuffIncrease(power, 1));
    }
}
