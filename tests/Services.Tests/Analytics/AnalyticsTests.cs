/*
 * Checks what events contain, how offers are counted, how stored numbers survive a restart and how
 * events become lines in a file. Events sent through the hub end up in the RecordingProvider of
 * the base class, where their attributes can be read. The last test goes without the hub and
 * writes through CloudAnalyticsProvider and PlayNotes to a real file.
 */
using CrumbClub.SaveStore;

namespace CrumbClub.Services.Tests;

public sealed class AnalyticsTests : AnalyticsTest
{
    [Fact]
    public void AnEventCarriesWhatIsKnownEvenWhenSomebodyFails()
    {
        Hub.BootFlowComplete();
        // The first provider throws, yet the second still adds its value and the event is still
        // sent.
        Analytics.RegisterSegmentationProvider(new Segmentation(static _ => throw new InvalidOperationException()));
        Analytics.RegisterSegmentationProvider(new Segmentation(static e => e.AddInt("ov:Sessions", 7)));
        // The empty text doesn't overwrite "yes", and the 5 stays a double. The flag true asks for
        // the common attributes; Bare, with false, carries only its own Level.
        Analytics.Event("Full", true).AddString("Kept", "yes").AddString("Kept", "").AddDouble("Amount", 5).Send();
        Analytics.Event("Bare", false).AddInt("Level", 3).Send();

        Assert.Equal(["Full", "Bare"], Sent.Events.Select(static sent => sent.Name));
        var full = Sent.Events[0].Attributes;
        Assert.Equal(("yes", 5.0, 7, 0, "null"), (full["Kept"], full["Amount"], full["ov:Sessions"], full["ov:PurchaseCount"], full["AdvertizingID"]));
        Assert.False(full.ContainsKey("ov:PurchaseCurrency"));
        Assert.Equal(["Level"], Sent.Events[1].Attributes.Keys);
    }

    [Fact]
    public void ProgressKeepsTheKindOfNumberItIsToldIn()
    {
        var e = Analytics.Event("Progress", false);
        AnalyticsHelper.SetAppSegmentationParams(e, 1, 2, 3, 4.5, "five", 6);
        // The values are boxed, so an int stored as a double would fail here. Keys are compared in
        // order, without their three-character prefix.
        Assert.Equal([1, 2, 3, 4.5, "five", 6], e.Attributes.Values);
        Assert.Equal(["LevelEnds", "LevelStarts", "PlayerProgress", "WorldProgress", "LevelProgress", "IVIsCompleted"], e.Attributes.Keys.Select(static name => name[3..]));
    }

    [Fact]
    public void OffersAreCountedOverTheRunsOfTheGame()
    {
        Hub.BootFlowComplete();
        Offer(CountType.Impression, 1, 1, 0);
        Offer(CountType.Click, 1, 1, 0);
        Offer(CountType.Conversion, 1, 1, 1);
        Restart();
        Hub.BootFlowComplete();
        // The count for the session starts again at 1 in the new run, while the stored totals go
        // on: 2 impressions and still 1 conversion.
        Offer(CountType.Impression, 1, 2, 1);

        static void Offer(CountType answer, int now, int shown, int taken)
        {
            var offer = CTAAnalytics.GenerateCTAEvent("store", CTACategory.IAP, "gems", answer, FlowPlacement.Menus, "Store", "MainMode");
            Assert.Equal(
                (now, shown, taken),
                (offer.Attributes["ImpressionsThisSession"], offer.Attributes["ov:ImpressionCount"], offer.Attributes["ov:ConversionCount"]));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NumbersComeBackExactlyAndOnlyAfterAFlush(bool isInSave)
    {
        // This restarts the game, so it has to come before Hub.Storage is read.
        if (isInSave)
            KeepNumbersInSave();
        var storage = Hub.Storage;
        Assert.Equal(5, storage.IncrementInt("count", 5));
        storage.SetDouble("share", 0.1);
        // Float and double are kept apart because 0.1f widened to a double is about 0.100000001
        // and no longer equals 0.1.
        storage.SetFloat("price", 0.1f);
        storage.SetString("currency", "EUR");
        storage.Flush();
        // Set after the flush, so the next run must not find it and falls back to 0.
        storage.SetInt("lost", 1);
        Restart();
        storage = Hub.Storage;
        Assert.Equal((5, 0.1, 0.1f), (storage.GetInt("count", 0), storage.GetDouble("share", 0), storage.GetFloat("price", 0)));
        Assert.Equal(("EUR", 0), (storage.GetString("currency", null), storage.GetInt("lost", 0)));
        Assert.Equal(isInSave, DefaultSave.Instance.GetString("currency", "") == "EUR");
    }

    [Fact]
    public void NotesAreLinesOfNumbersAndShortTexts()
    {
        using (var notes = new PlayNotes(Folder))
        {
            var provider = new CloudAnalyticsProvider(notes);
            provider.Send(new AnalyticEvent("A", false).AddInt("Level", 3).Add("Coldboot", true).AddString("Type", "Premium"));
            // A text of 255 characters stays whole under its own name. One of 256 is split into
            // numbered pieces, the second being a single "l" under Long1.
            provider.Send(new AnalyticEvent("B", false)
                .AddString("Short", new string('s', 255)).AddString("Long", new string('l', 256)));
        }

        // The disk was full, or the power went.
        var file = Path.Combine(Folder, PlayNotes.FileName);
        // Three characters take away the line break and the end of B's line. The next PlayNotes
        // has to start a new line, or C would be glued to the torn one.
        File.WriteAllText(file, File.ReadAllText(file)[..^3]);
        using (var more = new PlayNotes(Folder))
            new CloudAnalyticsProvider(more).Send(new AnalyticEvent("C", false));
        var lines = File.ReadAllLines(file);
        Assert.Equal(3, lines.Length);
        Assert.Contains("\"C\"", lines[2], StringComparison.Ordinal);
        Assert.Contains(
            """{"Level":3},"attributes":{"Coldboot":"True","Type":"Premium"}}""", lines[0], StringComparison.Ordinal);
        Assert.Contains("\"Long1\":\"l\"", lines[1], StringComparison.Ordinal);
        Assert.DoesNotContain("Short0", lines[1], StringComparison.Ordinal);
    }

    private sealed class Segmentation(Action<AnalyticEvent> attach) : ICommonSegmentationProvider
    {
        public void AttachCommonSegmentationParams(AnalyticEvent e) => attach(e);
    }
}
