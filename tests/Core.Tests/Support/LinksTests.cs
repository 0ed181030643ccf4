using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class LinksTests : StageTest
{
    [Fact]
    public void TheSupportLinkCarriesWhatProvidersKnow()
    {
        Assert.Equal("", Links.CustomerSupport());
        ConfigManager.Instance.SetConfig(new LinkConfig { SupportAddress = "https://help.example" });
        var baker = new Baker();
        Links.RegisterSupportInfoProvider(baker);
        var link = Links.CustomerSupport();
        Links.UnregisterSupportInfoProvider(baker);
        Assert.DoesNotContain("oven", Links.CustomerSupport());
        ConfigManager.Instance.SetConfig(new LinkConfig());

        Assert.StartsWith("https://help.example?os=cat%20%26%20co&osversion=", link);
        Assert.Contains(FormattableString.Invariant($"&datetime={Clock.UtcNow.ToLocalTime():dd-MM-yyyy}%20"), link);
        Assert.EndsWith("&oven=hot", link);
    }

    [Fact]
    public void ALinkReachesItsReceiverForAsLongAsThatLives()
    {
        var door = new SceneObject("Door").Add<Door>();
        DeepLinkReceiver.Deliver("crumbs:1");
        DeepLinkReceiver.Deliver("");
        DeepLinkReceiver.Deliver(null);
        door.Object.DestroyNow();
        DeepLinkReceiver.Deliver("crumbs:2");
        Assert.Equal(["crumbs:1"], door.Opened);
    }

    [Fact]
    public void PagesThatCouldStartProgramsAreNotShown()
    {
        var heard = new List<string>();
        using var page = new WebView("CrossClose");
        page.WebViewLoaded += success => heard.Add("loaded " + success);
        page.WebViewClosed += () => heard.Add("closed");

        page.Load(new Uri("https://cats.example/a%20b"));
        Step();
        page.Load(new Uri("file:///bin/sh"));
        Step();
        page.Show();
        Assert.False(page.Closed);
        Step();
        Assert.Equal(["loaded True", "loaded False", "closed"], heard);
    }

    private sealed class Door : DeepLinkReceiver
    {
        public List<string> Opened { get; } = [];

        protected override void ProcessURL(string url) => Opened.Add(url);
    }

    private sealed class Baker : ISupportInfoProvider
    {
        public void AppendSupportArgs(Dictionary<string, string> argsDictionary)
        {
            argsDictionary["os"] = "cat & co";
            argsDictionary["oven"] = "hot";
        }
    }
}
