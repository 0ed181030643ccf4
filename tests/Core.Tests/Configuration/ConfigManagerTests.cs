namespace CrumbClub.Core.Tests;

public sealed class ConfigManagerTests
{
    [Fact]
    public void EntriesAreFoundByTypeInTheirOrder()
    {
        var plain = new Oven();
        var better = new SteamOven();
        var registry = new ConfigManager { AllConfigs = { better, plain } };
        Assert.Same(better, registry.GetConfig<Oven>());

        var replacement = new Oven();
        registry.SetConfig(replacement);
        Assert.Equal([better, replacement], registry.AllConfigs);
        Assert.Same(replacement, new ProjectConfig { Configs = registry.AllConfigs }.GetConfig(typeof(Oven)));
        Assert.Null(registry.GetConfig<string>());
    }

    [Fact]
    public void AssetsAreLoadedOnceAndOnlyAsWhatTheyAre()
    {
        var loads = 0;
        Resources.Register("Oven", () =>
        {
            loads++;
            return new Oven();
        });
        Assert.Same(Resources.Load<Oven>("Oven"), Resources.Load<Oven>("Oven"));
        Assert.Null(Resources.Load<ConfigManager>("Oven"));
        Assert.Null(Resources.Load<Oven>("missing"));
        Assert.Equal(1, loads);
    }

    private class Oven;

    private sealed class SteamOven : Oven;
}
