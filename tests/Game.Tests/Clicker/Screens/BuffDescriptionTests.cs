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

    [Fact]
    public void PowersCountInPercentWhereTheyMeanChances()
    {
        var luck = new BuffDefinition
        {
            ID = "Skill_5",
            BuffType = BuffType.Crit,
            Value = 0.05,
            ValueIncreasePerLevel = 0.01,
            Duration = 30
        };
        Assert.StartsWith("More than 6.00%", BuffDescriptionPopulator.GetSkillBuffDescription(luck, 1, Colour.White));
        Assert.EndsWith("%", BuffDescriptionPopulator.GetSkillBuffIncrease(luck, 1));
    }
}
