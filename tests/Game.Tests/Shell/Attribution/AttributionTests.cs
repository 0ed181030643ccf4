/*
 * Checks which analytic events reach the attribution service, and under which names. The test
 * class is that service itself: it registers in the configuration before the game boots and notes
 * in m_sent what it is given. Small builders make the events, and Expect sends one and compares
 * the names that come out. The configuration outlives the test, so Dispose takes the entry out
 * again.
 */
using CrumbClub.Core;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>The settings of a build belong to the whole process, so nobody else may run meanwhile.</summary>
[CollectionDefinition(nameof(AttributionTests), DisableParallelization = true)]
[Collection(nameof(AttributionTests))]
public sealed class AttributionTests : IDisposable, IAttributionService
{
    private readonly BootedGame m_game = new();
    private readonly List<(string Name, Dictionary<string, string> Attributes)> m_sent = [];

    public AttributionTests()
    {
        ConfigManager.Instance.SetConfig(new AttributionConfig { Service = this });
        m_game.Opened = static () => Analytics.Instance.Providers.Add(new AttributionAnalyticsProvider { FinalNufStepNumber = static () => 9 });
        // Called by hand so that the provider is already listening when Boot runs. Its final step,
        // 9, is what Lesson(9) below has to match.
        m_game.Opened();
        m_game.Boot();
    }

    public event Action<string>? ConversionDataReceived;

    public string DeviceId => "device";

    void IAttributionService.Start(string devKey, string appId, bool isDebugging)
    {
    }

    void IAttributionService.Stop()
    {
    }

    void IAttributionService.SetCustomerUserId(string id)
    {
    }

    /// <summary>
    /// The only call that leaves a trace; the other members of the service do nothing.
    /// </summary>
    void IAttributionService.SendEvent(string name, Dictionary<string, string> attributes) => m_sent.Add((name, attributes));

    public void Dispose()
    {
        m_game.Dispose();
        ConfigManager.Instance.AllConfigs.RemoveAll(static config => config is AttributionConfig);
    }

    [Fact]
    public void MilestonesAreToldUnderTheirOwnNamesAndNothingElseIs()
    {
        // Already sent by the time the constructor is done. No campaign is known yet, hence
        // "Unknown".
        Assert.Equal("app_opening", Assert.Single(m_sent).Name);
        Assert.Equal("Unknown", m_sent[0].Attributes["AdCampaign"]);
        ConversionDataReceived!("""{"campaign":"cats","adset":"naps","af_siteid":7}""");
        m_game.Play(0.1);

        Expect("ivicompleted", Offer(CountType.Conversion));
        // The campaign data now goes along with the event. Although af_siteid came as the number
        // 7, the publisher is told as "None".
        Assert.Equal(
            ("cats", "naps", "None"),
            (m_sent[^1].Attributes["AdCampaign"], m_sent[^1].Attributes["AdSetName"], m_sent[^1].Attributes["AdNetworkPublisherID"]));
        Expect(null, Offer(CountType.Click));
        Expect("prog_1_gatchaUnlock", Level(4, ModeType.MainMode));
        Expect("prog_4_dailyDonuts", Level(28, ModeType.MainMode));
        // Only certain levels count, and only in the main mode: level 4 there has a name, level 5
        // has none, and level 4 of an event has none either.
        Expect(null, Level(5, ModeType.MainMode));
        Expect(null, Level(4, ModeType.EventMode));
        Expect("nufcompleted", Lesson(9));
        Expect(null, Lesson(8));
        Expect("first_time_offer", Note("Real Purchase Success").AddString("IAP_Name", "firsttimeoffer_basket"));
        Assert.Equal("firsttimeoffer_basket", m_sent[^1].Attributes["offer"]);
        Expect(null, Note("Real Purchase Success").AddString("IAP_Name", "gems"));

        void Expect(string? name, AnalyticEvent note)
        {
            // Clears earlier notes so that only this event is judged. A null name means that
            // nothing may be sent, and an extra event fails as well.
            m_sent.Clear();
            note.Send();
            Assert.Equal(name is null ? [] : [name], m_sent.Select(static sent => sent.Name));
        }
    }

    private static AnalyticEvent Note(string name) => new(name, includeCommonSegmentation: false);

    private static AnalyticEvent Offer(CountType answer) =>
        Note("CTA_Event").AddString("CTA_Category", "IVI").AddString("CountType", answer.ToString());

    private static AnalyticEvent Level(int index, ModeType mode) =>
        Note("Level Start").AddInt("levelIndex", index).AddInt("Mode", (int)mode);

    private static AnalyticEvent Lesson(int step) => Note("funnel.nuf").AddInt("ov:LevelEnds", 4).AddInt("Progression", step);
}
