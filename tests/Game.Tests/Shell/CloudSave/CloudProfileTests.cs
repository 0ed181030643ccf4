/*
 * Checks the cloud copy of a saved game: its form as bytes, the order of two copies, numbers that
 * pass through text, and the popup that asks which copy to keep. Identifiers are compared by
 * account, then progress, then gems, and they travel as dictionaries of named values. Copies made
 * from the running game are read back through a KeyValueSave in memory, so the tests touch neither
 * a cloud nor a file of their own.
 */
using System.Text;
using CrumbClub.Engine;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

public sealed class CloudProfileTests : IDisposable
{
    /// <summary>
    /// Compared character for character after a round trip, so the order of the fields and the lack
    /// of spaces matter. The date at the end puts the month first: it is 7 March.
    /// </summary>
    private const string c_blob =
        """{"CloudIdentifier":{"Timestamp":"-8584917865764775808","DunvelID":"42","Progress":"12","Currency":"250"},"""
        + "\"ProfileSaveData\":\"AAAAACBlNjQwMjRlNzYzOWZjOWE0NDlhMWY0ZmZjM2Y5NDYwZBYAAACS1GIMxgAAAA3AkYGhYZLSAAAABJEF\","
        + "\"TimeStamp\":\"03/07/2024 14:05:09\"}";

    private readonly TestGame m_game = new();

    public CloudProfileTests() => CloudSaveManager.InitialiseInstance<EmptyCloudSavePlatform>(new GameCloudSaveFactory());

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ASavedGameTravelsByteForByte()
    {
        var profile = new CloudProfile(Encoding.UTF8.GetBytes(c_blob), isLocal: false);
        Assert.True(profile.IsValid);
        Assert.Equal(c_blob, Encoding.UTF8.GetString(profile.CreateSaveBlob()));
        var identifier = (GameCloudSaveIdentifier)profile.CloudIdentifier!;
        Assert.Equal(new DateTime(2024, 3, 7, 14, 5, 9, DateTimeKind.Utc), identifier.SaveTimestamp.ToUniversalTime());

        var store = new KeyValueSave(new SaveFileMemoryStream(new MemoryStream()));
        Assert.True(store.LoadFrom(new SaveFileMemoryStream(new MemoryStream(profile.ProfileSaveData!))));
        // The save inside the blob is a whole store in itself, and it must open and give back its
        // one known value.
        Assert.Equal(5, store.GetInt("a"));
    }

    /// <summary>
    /// Account 43 beats 42 however little it has achieved, and progress 10 beats 9 despite 99 gems
    /// on the other side. Gems decide only between equals, and a progress that is not a number
    /// ranks below 0.
    /// </summary>
    [Theory]
    [InlineData(42, 10, 0, 42, 10, 0, 0)]
    [InlineData(43, 1, 1, 42, 99, 99, 1)]
    [InlineData(42, 9, 99, 42, 10, 0, -1)]
    [InlineData(42, 10, 5, 42, 10, 4, 1)]
    [InlineData(42, double.NaN, 5, 42, 0, 5, -1)]
    public void TheAccountCountsFirstThenProgressThenGems(
        long id, double progress, double gems, long otherId, double otherProgress, double otherGems, int order) =>
        Assert.Equal(order, Identifier(id, progress, gems).CompareTo(Identifier(otherId, otherProgress, otherGems)));

    [Fact]
    public void LargeNumbersComeBackFiniteAndKnown()
    {
        var largest = Identifier(1, 2, double.MaxValue);
        // Fifteen digits round the largest double up, so reading this text back plainly would give
        // infinity. The identifier must return the largest finite value instead.
        Assert.Equal("1.79769313486232E+308", largest.ToDictionary()["Currency"]);
        var again = new GameCloudSaveIdentifier();
        again.PopulateFromData(largest.ToDictionary());
        Assert.Equal(double.MaxValue, again.PremiumCurrency);

        // 2 to the power of 60 has 19 digits, more than the text keeps. The copy that comes back
        // must still count as equal to the game's own, or the player would be asked about a
        // difference that is not there.
        m_game.Wallet.SetCurrency(CurrencyType.Premium, Math.Pow(2, 60), save: false, updateUI: false);
        var ours = new GameCloudSaveFactory().CreateIdentifierFromGame();
        again.PopulateFromData(ours.ToDictionary());
        Assert.Equal(0, again.CompareTo(ours));
    }

    [Fact]
    public void ACopyHoldsWhatWasBoughtAMomentAgo()
    {
        // Not saved, so the copy can hold these gems only if it is made from the running game.
        m_game.Wallet.AddCurrency(CurrencyType.Premium, 250, save: false, updateUI: false);
        m_game.Profile.PlayerProfile.ClickerPlayerProfileTracking.OV_PlayTimeSeconds = 77;
        var factory = new GameCloudSaveFactory();
        var copy = new KeyValueSave(new SaveFileMemoryStream(new MemoryStream()));
        Assert.True(copy.LoadFrom(new SaveFileMemoryStream(new MemoryStream(factory.GetCurrentProfileData()))));
        Assert.Equal(77, new ClickerPlayerProfileSave(copy).ClickerPlayerProfileTracking.OV_PlayTimeSeconds);
        Assert.Equal(250, ((GameCloudSaveIdentifier)factory.CreateIdentifierFromGame()).PremiumCurrency);
    }

    [Fact]
    public void TheShortQuestionTakesOneAnswerAndCloses()
    {
        var (here, cloud, answers) = (new CloudProfile([], isLocal: true), new CloudProfile([], isLocal: false), new List<CloudProfile?>());
        var question = new SceneObject("Question").Add<GameCloudConflictPopup>();
        // The same popup is asked twice, once for each answer, so it must also be fit for use
        // again after closing.
        foreach (var (choose, chosen) in (ReadOnlySpan<(Action, CloudProfile)>)[(question.OnUseLocal, here), (question.OnUseCloud, cloud)])
        {
            question.Object.SetActive(false);
            question.Show(new CloudConflict(here, cloud, answers.Add, CloudSource.PLATFORM));
            Assert.True(question.Object.ActiveSelf);
            choose();
            // A second press after the choice must change nothing: one answer was given, and it is
            // the first.
            question.OnUseLocal();
            Assert.Same(chosen, Assert.Single(answers));
            Assert.False(question.Object.ActiveSelf);
            answers.Clear();
        }
    }

    private static GameCloudSaveIdentifier Identifier(long id, double progress, double gems)
    {
        var identifier = new GameCloudSaveIdentifier();
        // The values go in as numbers here, whereas ToDictionary gives text, so PopulateFromData
        // has to take both.
        identifier.PopulateFromData(new() { ["DunvelID"] = id, ["Progress"] = progress, ["Currency"] = gems });
        return identifier;
    }
}
