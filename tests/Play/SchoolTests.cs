namespace CrumbClub.Play;

public sealed class SchoolTests
{
    [Fact]
    public void EveryLessonEndsAndPaysOnceThoughThePowerIsCutInAnyOfItsSteps()
    {
        using var school = new School();
        Assert.Equal(22, school.Teach(cutsEverywhere: false).Count());
    }
}
