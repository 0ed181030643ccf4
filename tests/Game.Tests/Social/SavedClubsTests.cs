using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>Clubs of which each calls its first members 1000, 1001 and so on, as all once did.</summary>
public sealed class SavedClubsTests : IDisposable
{
    private const long c_neighbour = 2;

    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("clubs");
    private readonly List<long> m_friends = [c_neighbour];

    public SavedClubsTests() => DefaultSave.Restart(m_folder.FullName);

    private static KeyValueSave Save => DefaultSave.Instance;

    public void Dispose() => m_folder.Delete(recursive: true);

    [Fact]
    public void FriendsWithTheSameNumberStayApart()
    {
        var asked = new SavedIds("social:asked");
        Enter("a", 1001);
        m_friends.Add(1000);
        asked.Add(1005);
        Save.GetDictionary("social:cards", createIfDoesntExist: true)!.SetString("1000", "Mia");

        Enter("b", 1000);
        var mia = m_friends[1];
        Assert.Equal((1000, true, 1000), (SavedClubs.NumberOf(mia), SavedClubs.IsElsewhere(mia), Save.GetLong(GameDunvelManager.LastDunvelId)));
        Assert.Equal("Mia", Save.GetDictionary("social:cards")!.GetString($"{mia}"));
        Assert.False(asked.Has(1005));
        m_friends.Add(1000);

        Enter(ConnectionConfig.OwnClub, 1000);
        Assert.All(m_friends.Skip(1), static friend => Assert.True(SavedClubs.IsElsewhere(friend)));
        Enter("a", 1001);
        Assert.Equal((1000, true, 1001), (m_friends[1], SavedClubs.IsElsewhere(m_friends[2]), Save.GetLong(GameDunvelManager.LastDunvelId)));
        Assert.Equal("Mia", Save.GetDictionary("social:cards")!.GetString("1000"));
        Assert.True(asked.Has(1005));
        Enter("b", 1000);
        Assert.Equal((true, 1000), (SavedClubs.IsElsewhere(m_friends[1]), m_friends[2]));

        // The host has lost its secret, but knows its players.
        Enter("b with another secret", 1000, "login to b");
        Assert.Equal((true, 1000), (SavedClubs.IsElsewhere(m_friends[1]), m_friends[2]));
    }

    /// <summary>It knows nothing of clubs, and friends from elsewhere are strangers to it.</summary>
    [Theory]
    [InlineData("a")]
    [InlineData("b")]
    public void FriendsOfAnOlderGameInBetweenStayInItsClub(string club)
    {
        Enter("a", 1001);
        m_friends.Add(1000);
        Enter(ConnectionConfig.OwnClub, 5000);
        Save.SetString("AuthToken", $"login to {club}");
        m_friends.Add(1005);

        Assert.True(SavedClubs.Enter(ConnectionConfig.OwnClub, m_friends));
        Enter(ConnectionConfig.OwnClub, 5000);
        Assert.All(m_friends.Skip(1), static friend => Assert.True(SavedClubs.IsElsewhere(friend)));
        Enter(club, 1001);
        Assert.Equal(1005, m_friends[2]);
        Enter("a", 1001);
        Assert.Equal(1000, m_friends[1]);
    }

    /// <summary>Which club an older save means shows when its login is tried.</summary>
    [Theory]
    [InlineData("a", 1000)]
    [InlineData("own a", 1000)]
    [InlineData("own b a", 1000)]
    [InlineData("b", -1)]
    [InlineData("own", -1)]
    public void AnOlderSaveFindsItsClub(string clubs, long friend)
    {
        Save.SetString("DunvelAuthType", "guid");
        Save.SetString("DunvelAuthId", "1001");
        Save.SetString("AuthToken", "login to a");
        m_friends.Add(1000);
        Assert.False(SavedClubs.Enter("a", m_friends));
        foreach (var club in clubs.Split(' '))
        {
            if (club == "a")
                Assert.Contains("login to a", SavedClubs.LoginsFor(club, "http://somewhere").Select(static login => login.Token));
            Enter(club, 1001);
        }
        Assert.Equal([c_neighbour, friend], m_friends);
    }

    /// <summary>Its host could use the login there. One that has only changed its secret still sees it.</summary>
    [Fact]
    public void AnUnknownClubSeesNoLoginToAnother()
    {
        Enter("a", 1001);
        Enter("b", 1000);
        Assert.Empty(SavedClubs.LoginsFor("c", "http://c"));
        Assert.Equal("login to a", Assert.Single(SavedClubs.LoginsFor("a with another secret", "http://a")).Token);
        Assert.Equal("login to a", Assert.Single(SavedClubs.LoginsFor("a", "http://c").Distinct()).Token);
    }

    /// <summary>One that forgets the player again and again must not push out the number that friends know.</summary>
    [Fact]
    public void TheFirstOfManyLoginsToAClubStaysBesideTheLast()
    {
        for (var number = 1000; number < 1010; number++)
            Enter("a", number, $"{number}");
        Assert.Equal(["1000", "1007", "1008", "1009"], Logins("a", "http://a"));
        Assert.Empty(Logins("b", "http://b"));

        // The host has put back its database, but not its secret.
        Assert.Equal("1000", Logins("a with another secret", "http://a")[0]);
        Enter("a with another secret", 1000, "1000");
        Assert.Equal(["1000", "1008", "1009"], Logins("a with another secret", "http://b"));

        static string[] Logins(string club, string address) =>
            [.. SavedClubs.LoginsFor(club, address, formerFirst: true).Select(static login => login.Token).Distinct()];
    }

    private void Enter(string club, long number, string? login = null)
    {
        SavedClubs.Keep(club, $"http://{club}", new ClubLogin("guid", $"{number}", login ?? $"login to {club}", number));
        SavedClubs.Enter(club, m_friends);
    }
}
