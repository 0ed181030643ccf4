using System.Text;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services.Tests;

public sealed class CrossPromoTests : IDisposable, IWebViewPlatform
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("promo").FullName;
    private readonly ManualClock m_clock = new(DateTime.UnixEpoch.AddSeconds(1709820309));
    private readonly List<string> m_asked = [];
    private Stage m_stage = null!;
    private WebView? m_page;
    private string m_answer = """{"ResponseObject":{"url":"https://club.example/donuts","id":17}}""";

    public CrossPromoTests()
    {
        ConfigManager.Instance.SetConfig(new CrossPromoConfig { UrlBase = "http://localhost/services/xpromo/xpromo/?games[]=" });
        WebView.CreatePlatform = (page, _) =>
        {
            m_page = page;
            return this;
        };
        CrossPromo.Fetch = address =>
        {
            m_asked.Add(address.OriginalString);
            return Task.FromResult<byte[]?>(Encoding.UTF8.GetBytes(m_answer));
        };
    }

    private bool IsShown { get; set; }

    void IWebViewPlatform.Show() => IsShown = true;

    void IWebViewPlatform.Hide() => IsShown = false;

    void IWebViewPlatform.Load(Uri url) => m_page!.OnWebViewLoaded(true);

    void IWebViewPlatform.ScrollEnabled(bool enabled)
    {
    }

    public void Dispose()
    {
        m_stage?.Dispose();
        if (Directory.Exists(m_folder))
            Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public void TheServiceLearnsWhichPageWasClosedAndWhen()
    {
        Start();
        Assert.True(IsShown);
        var address = m_asked[0];
        Assert.StartsWith("http://localhost/services/xpromo/xpromo/?games[]=cats&sessions=", address, StringComparison.Ordinal);
        Assert.Contains("&last_id=0&platform=", address, StringComparison.Ordinal);
        Assert.Contains("&version=1.0.0&resolution=", address, StringComparison.Ordinal);
        Assert.Contains("&seconds_since_last=1709820309&os_version=", address, StringComparison.Ordinal);

        m_page!.OnWebViewClosed();
        DefaultSave.Instance.Save();
        ConfigManager.Instance.GetConfig<CrossPromoConfig>()!.SetLanguage("zh-CN");
        m_clock.Advance(90);
        Start();
        Assert.Contains("&last_id=17&", m_asked[1], StringComparison.Ordinal);
        Assert.Contains("&seconds_since_last=90&", m_asked[1], StringComparison.Ordinal);
        Assert.EndsWith("&language=zh-cn", m_asked[1], StringComparison.Ordinal);

        m_stage.Input.Feed(new WindowEvent(WindowEventKind.KeyDown) { Key = Key.Escape });
        m_stage.Step();
        Assert.False(IsShown);
        m_page!.OnWebViewLoaded(true);
        Assert.False(IsShown);
    }

    [Theory]
    [InlineData("http://club.example/donuts", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("http://localhost:8080/donuts", true)]
    public void OnlySafePagesOpen(string address, bool opens)
    {
        m_answer = $$$"""{"ResponseObject":{"url":"{{{address}}}","id":17}}""";
        Start();
        Assert.Equal(opens, m_page is not null);
    }

    private void Start()
    {
        m_stage?.Dispose();
        DefaultSave.Restart(m_folder);
        m_stage = new Stage(m_clock, new Random(1));
        Assert.False(CrossPromo.Instance.Ready());
        for (var frame = 0; frame < 3; frame++)
            m_stage.Step();
    }
}
