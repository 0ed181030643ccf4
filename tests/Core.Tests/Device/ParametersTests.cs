using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class ParametersTests : StageTest
{
    [Fact]
    public void StartsAndResumesAreCountedOverAllRuns()
    {
        var store = new TransientValues();
        Parameters.Start(store);
        Assert.Equal(0, Parameters.SessionCount);
        var id = Parameters.UDID;
        Assert.Equal(1, Parameters.SessionCount);
        Stage.Notices.Tell(WindowEventKind.Paused);
        Stage.Notices.Tell(WindowEventKind.FocusLost);
        Assert.Equal(1, Parameters.SessionCount);
        Stage.Notices.Tell(WindowEventKind.Resumed);
        Assert.Equal(2, Parameters.SessionCount);

        Parameters.Start(store);
        Assert.Equal(id, Parameters.UDID);
        Stage.Notices.Tell(WindowEventKind.Resumed);
        Assert.Equal(4, Parameters.SessionCount);
        Assert.Equal(4, store.GetInt("param:sc", 0));
    }

    [Theory]
    [InlineData(0, "Unknown")]
    [InlineData(5, "Android, XBoxOne")]
    [InlineData(-1, "Android, iOS, XBoxOne, PS4, PC, Switch, tvOS")]
    public void PlatformSetsAreNamed(int platforms, string expected) =>
        Assert.Equal(expected, PlatformUtility.ToString((PlatformUtility.Platform)platforms));

    [Theory]
    [InlineData(SystemLanguage.ChineseTraditional, "zh-TW", "zh-TW,en;q=0.7,*;q=0.5")]
    [InlineData(SystemLanguage.SerboCroatian, "sh", "sh,en;q=0.7,*;q=0.5")]
    [InlineData(SystemLanguage.Vietnamese, "vi", "vi,en;q=0.7,*;q=0.5")]
    [InlineData(SystemLanguage.English, "en", "en,*;q=0.5")]
    [InlineData((SystemLanguage)99, "en", "en,*;q=0.5")]
    public void LanguagesAreNamedToServers(SystemLanguage language, string code, string header)
    {
        Assert.Equal(code, SystemLanguageHeaderMappings.GetCodeFromSystemLanguage(language));
        Assert.Equal(header, SystemLanguageHeaderMappings.GetHeaderStringFromSystemLanguage(language));
    }

    [Theory]
    [InlineData("nb", "NO", SystemLanguage.Norwegian)]
    [InlineData("zh", "TW", SystemLanguage.ChineseTraditional)]
    [InlineData("de", "AT", SystemLanguage.German)]
    [InlineData("tlh", "", SystemLanguage.Unknown)]
    public void DeviceCodesLeadToALanguage(string language, string region, SystemLanguage expected) =>
        Assert.Equal(expected, SystemLanguageHeaderMappings.GetSystemLanguage(language, region));
}
