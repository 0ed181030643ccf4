using System.Text.Json;
using System.Text.RegularExpressions;
using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

/// <summary>The game and its club, with good lines and with bad ones.</summary>
public sealed class ClubTests
{
    private static double Foods => WorldProgressionManager.Instance!.GetCurrentNode();

    private static DunvelManager Client => (DunvelManager)CoreObjectManager.ServiceManager!;

    private static GamePublicUserStorage? Seen(long id) => PublicUserStorageManager.Instance!.GetUserStorageForDunvelId(id);

    private static T Service<T>()
        where T : OnlineService => CoreObjectManager.ServiceManager!.GetService<T>()!;

    [Fact]
    public void TwoGamesSeeEachOthersCats()
    {
        using var club = new TestClub();
        long mia;
        GamePublicUserStorage cat;
        using (var game = new PlayedGame(club: club))
        {
            Assert.True(GameDunvelManager.IsLoggedIn);
            Assert.Equal(
                SystemLanguageHeaderMappings.GetHeaderStringFromSystemLanguage(
                    SystemLanguageHeaderMappings.GetSystemLanguage(Parameters.Language, Parameters.Locale)),
                club.Requests["/user/login/login"].Language);
            Assert.Contains("\"platform\":\"android\"", club.Requests["/inbox/v1.2/get"].Body, StringComparison.Ordinal);
            mia = GameDunvelManager.GetDunvelId();
            game.ChooseCat();
            game.Step(7);
            cat = Seen(mia)!;

            game.Restart();
            Assert.True(GameDunvelManager.IsLoggedIn);
            Assert.Equal(mia, GameDunvelManager.GetDunvelId());
            Assert.Equal(TimeService.Reliability.TimeReliable, Service<TimeService>().ServerTimeReliability);

            // The same player in another saved game, from before there was a club.
            DefaultSave.Instance.RemoveKey("AuthToken");
            using var other = new MemoryStream();
            DefaultSave.Instance.SaveTo(new SaveFileMemoryStream(other));
            App.Instance!.Begin(other.ToArray());
            game.StepUntil(static () => !App.Instance!.IsBooting, "end of the load screen", atMost: 60);
            Assert.True(GameDunvelManager.IsLoggedIn);
            Assert.Equal(mia, GameDunvelManager.GetDunvelId());
        }

        using var second = new PlayedGame(club: club);
        Assert.NotEqual(mia, GameDunvelManager.GetDunvelId());
        Assert.Null(Seen(mia));
        var visit = PublicUserStorageManager.Instance!.FetchUserStorages([mia]);
        second.StepUntil(() => visit.IsCompleted, "news of Mia");
        Assert.Equal(cat.ToText(), Seen(mia)?.ToText());
        Assert.Equal(
            cat.CatColours![nameof(CatColourStyle.PrimaryColour)],
            $"#{CatUIUtils.GetCatStyleFromUserState(Seen(mia)!, VisualDatabasesManager.Instance!.BaseCatStyleDatabase).PrimaryColour.ToHtml()[..6]}");
    }

    [Fact]
    public void PlayGoesOnWhateverHappensToTheClub()
    {
        using var club = new TestClub { State = TestClub.Line.Gone };
        using var game = new PlayedGame(club: club);
        Assert.False(GameDunvelManager.IsLoggedIn);
        game.ChooseCat();
        foreach (var line in Enum.GetValues<TestClub.Line>())
        {
            club.State = line;
            Service<UserService>().Logout();
            var before = Foods;
            game.Eat(() => Foods > before, $"food with a line that is {line}");
            game.Step(30, frame: 0.2);
            Assert.Equal(line == TestClub.Line.Good, GameDunvelManager.IsLoggedIn);

            club.State = TestClub.Line.Good;
            game.StepUntil(static () => GameDunvelManager.IsLoggedIn, $"login after a line that was {line}", atMost: 25);
        }

        club.Answers["/user/login/friendslist"] = """{"error": {"code": 1101, "message": "Expired"}}""";
        _ = Service<UserService>().UpdateCurrentFriends();
        game.StepUntil(static () => !GameDunvelManager.IsLoggedIn, "end of the session");
        club.Answers.Clear();
        game.StepUntil(static () => GameDunvelManager.IsLoggedIn, "new session");
    }

    [Fact]
    public void AClubThatFallsSilentAfterTheLoginHoldsNobodyAtTheLoadScreen()
    {
        using var club = new TestClub();
        using var game = new PlayedGame(club: club);
        game.Become(PlayerState.Month);
        game.Watch = () =>
        {
            if (club.State == TestClub.Line.Good && App.Instance is { IsBooting: true } && GameDunvelManager.IsLoggedIn)
                club.State = TestClub.Line.Slow;
        };
        game.Restart();
        Assert.Equal(TestClub.Line.Slow, club.State);
        game.Watch = null;
        ModeManager.Instance!.ChangeMode(ModeType.DailyDonut);
        game.StepUntil(static () => !ModeManager.Instance!.IsChangingModes, "donuts");
        game.StepUntil(static () => LimitedTimeEventsManager.Instance!.CurrentDailyDonutEvent!.AttemptFinished, "end of the run");
        club.State = TestClub.Line.Good;
        game.StepUntil(static () => LimitedTimeEventsManager.Instance!.CurrentEvent is not null, "party", atMost: 120);
    }

    [Fact]
    public void AClubThatForgetsEverybodyGetsOneNewAccountADay()
    {
        using var club = new TestClub();
        using var game = new PlayedGame(club: club);
        game.ChooseCat();
        game.StepUntil(static () => GameDunvelManager.IsLoggedIn, "login");
        var player = GameDunvelManager.GetDunvelId();

        club.Requests.Clear();
        var accounts = new HashSet<string>();
        game.Watch = () =>
        {
            if (club.Requests.TryGetValue("/user/login/create", out var request))
                accounts.Add(request.Body);
        };
        club.Answers["/user/login/login"] = """{"error": {"code": 20002, "message": ""}}""";
        for (var start = 0; start < 3; start++)
        {
            game.Restart();
            game.Step(60);
        }
        Assert.Single(accounts);

        club.Answers.Clear();
        game.StepUntil(static () => GameDunvelManager.IsLoggedIn, "login of old");
        Assert.Equal(player, GameDunvelManager.GetDunvelId());
    }

    /// <summary>After each rest and at each start, the game isn't sure of the club's time.</summary>
    [Fact]
    public void AComputerThatIsDaysAheadEarnsNoStampWheneverItRests()
    {
        using var club = new TestClub();
        club.Clock.UtcNow -= TimeSpan.FromDays(3);
        using var game = new PlayedGame(complain: static _ => { }, club: club);
        game.ChooseCat();
        game.StepUntil(static () => PawStamps.Count > 0, "stamp of the first day", atMost: 600);
        var stamps = PawStamps.Count;
        for (var rest = 0; rest < 3; rest++)
        {
            game.Minimise(5);
            game.Step(2);
            game.Restart();
            game.Step(1);
        }

        Assert.Equal(stamps, PawStamps.Count);

        // It falls silent before it has told its time, and later it is gone.
        game.Prepare = static () => Client.RequestTimeout = 600;
        game.Watch = () =>
        {
            if (club.State == TestClub.Line.Good && Client.IsReady && !GameDunvelManager.IsLoggedIn)
                club.State = TestClub.Line.Slow;
        };
        game.Restart();
        game.Step(1);
        Assert.Equal((TestClub.Line.Slow, stamps), (club.State, PawStamps.Count));
        game.Watch = null;
        club.State = TestClub.Line.Gone;
        game.StepUntil(() => PawStamps.Count > stamps, "stamp by the computer's own date", atMost: 600);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(-3)]
    public void AComputerOfAnotherDayFindsNewGoodsOnceADay(int daysAhead)
    {
        using var club = new TestClub();
        club.Clock.UtcNow -= TimeSpan.FromDays(daysAhead);
        using var game = new PlayedGame(complain: static _ => { }, club: club);
        game.Become(PlayerState.Month);
        foreach (var currency in new[] { CurrencyType.Premium, CurrencyType.Prestige })
            PlayedGame.Wallet.SetCurrency(currency, 1e6, save: false, updateUI: true);
        game.Step(1);
        game.Prepare = static () => Client.RequestTimeout = 600;
        for (var day = 0; day < 2; day++)
        {
            Assert.True(Shelves().All(static shelf => shelf.Purchase(0)));
            Assert.True(StoreManager.Instance!.StoreBoostsManager.Purchase(Conversion.Coins, 0));
            StoreManager.Instance.GachaManager.RewardAdGacha();
            for (var start = 0; start < 4; start++)
            {
                game.Leave();
                club.State = TestClub.Line.Good;
                game.Watch = start % 2 == 0 ? FallSilent : null;
                game.Return();
                game.Step(1);
                Assert.All(News(), Assert.False);
            }

            game.Leave();
            club.Clock.Advance(86400);
            game.Return(86400);
            game.Step(1);
            Assert.All(News(), Assert.True);
        }

        // Before the club has told its time.
        void FallSilent()
        {
            if (Client.IsReady && !GameDunvelManager.IsLoggedIn && club.State == TestClub.Line.Good)
                club.State = TestClub.Line.Slow;
        }

        static FOMOStoreManager[] Shelves() => StoreManager.Instance is { } store
            ? [store.FomoStoreManager, store.SubscriptionsFOMOStoreManager, store.DonutsFomoStoreManager]
            : [];

        static bool[] News() =>
        [
            .. Shelves().Select(static shelf => !shelf.FomoItemPurchased[0]),
            StoreManager.Instance!.StoreBoostsManager.IsFreeConversion(), StoreManager.Instance.GachaManager.IsFreeGacha(),
        ];
    }

    [Fact]
    public void TheClubChangesPricesAndStopsOldGames()
    {
        var alert = new Alert();
        var usual = AlertView.CreatePlatform;
        using var club = new TestClub();
        club.Answers["/app_config/get"] = """
            {"resources": [
                {"resource_name": "SplitTest", "resource_version": "1", "key_values": {"data": "{\"FriendListLimit\": 7}", "testID": "friends"}},
                {"resource_name": "Rewards", "resource_version": "1", "key_values": {"data": "{\"m_definitions\": []}", "testGroup": "default"}}]}
            """;
        try
        {
            using var game = new PlayedGame(club: club);
            AlertView.CreatePlatform = () => alert;
            Assert.Equal(7, RemoteBalancingManager.m_splitTestDatabase.FriendListLimit);
            Assert.NotEmpty(App.DefinitionManager.GetRewardDatabase().GetDefinitions());

            club.Answers["/user/login/login"] = """{"error": {"code": 1150, "message": ""}}""";
            Service<UserService>().Logout();
            game.StepUntil(() => alert.Title is not null, "news of a newer game");
            Assert.Equal(LocalizationUtil.GetLocalization("ForceUpdateHeader"), alert.Title);
            Assert.False(game.Stage.Input.IsOn);
        }
        finally
        {
            AlertView.CreatePlatform = usual;
        }
    }

    /// <summary>The cats are restored before the club has told its prices.</summary>
    [Fact]
    public void ChangedPricesAndSalesReachASavedGame()
    {
        using var club = new TestClub();
        using var game = new PlayedGame(club: club);
        game.Become(PlayerState.Month);
        Assert.True(AreTicketsSold());

        var costs = Regex.Replace(DefinitionJson.Write<object>(App.DefinitionManager.GetCostDatabase()), "(?<=\"m_currencyValue\":)[^}]+", "3");
        club.Answers["/app_config/get"] = $$$"""
            {"resources": [
                {"resource_name": "Costs", "resource_version": "1", "key_values": {"data": {{{JsonSerializer.Serialize(costs)}}}}},
                {"resource_name": "SplitTest", "resource_version": "1", "key_values": {"data": "{\"FeatureAdSkipTickets\": false}"}}]}
            """;
        game.Restart();
        Assert.Equal(3, ClickerEngine.Instance!.BaseIdleGenerators[0].NextLevelCapCost()!.CurrencyValue);
        Assert.Equal(3, LimitedTimeEventsManager.Instance!.LimitedTimeEventBoostManager.LevelUpCost!.CurrencyValue);
        Assert.False(AreTicketsSold());

        bool AreTicketsSold()
        {
            SceneStateManager.Instance!.CloseAllScreens();
            game.Step(1);
            NeedMoreCurrencyScreen.Show(CurrencyType.AdTicket, 5);
            game.Step(1);
            return game.Screen.Shows("The shop has");
        }
    }

    /// <summary>The tables are stored with the save, so without a check a player at a party could never start again.</summary>
    [Fact]
    public void SenselessTablesChangeNothing()
    {
        var news = new List<string>();
        using var club = new TestClub();
        using var game = new PlayedGame(complain: news.Add, club: club);
        game.Become(PlayerState.Month);
        game.StepUntil(static () => LimitedTimeEventsManager.Instance!.CurrentEvent is not null, "party");
        ModeManager.Instance!.ChangeMode(ModeType.EventMode);
        game.StepUntil(static () => !ModeManager.Instance!.IsChangingModes, "table at the party");
        Assert.Empty(news);

        WorldProgressionManager.Instance!.CurrentProgressionData.Node = -1e300;
        PlayedGame.Wallet.SetCurrency(CurrencyType.Soft, 1e304, save: true, updateUI: true);
        club.Answers["/app_config/get"] = """
            {"resources": [{"resource_name": "Worlds", "resource_version": "1", "key_values": {"data": "{\"m_definitions\": []}"}}]}
            """;
        game.Restart();
        club.Answers["/app_config/get"] = "{}";
        game.Restart();
        Assert.Equal((ModeType.EventMode, 0), (ModeManager.Current, Foods));
        game.Eat(static () => Foods > 0, "food");
        Assert.All(news, static line => Assert.Contains("Worlds", line, StringComparison.Ordinal));

        var tables = App.DefinitionManager;
        foreach (var (key, table, part) in new (string, RemoteConfigDatabase, string)[]
        {
            ("Worlds", tables.GetWorldProgressionDatabase(), "\"m_currencyBase\":10,"),
            ("Costs", tables.GetCostDatabase(), "\"m_currencyValue\":5}"),
            ("Rewards", tables.GetRewardDatabase(), "\"m_premiumCurrencyValue\":50,"),
            ("FeatureUnlocks", tables.GetTutorialFeatureUnlockDatabase(), "\"NodeProgression\":2,"),
            (WelcomeBackOffers.Key, tables.GetWelcomeBackOffers(), "\"ValueMultiplier\":2,"),
            ("SplitTest", tables.GetSplitTestDatabase(), "\"FriendListLimit\":100}"),
        })
        {
            var shipped = DefinitionJson.Write<object>(table);
            var (name, end) = (part[..(part.IndexOf(':', StringComparison.Ordinal) + 1)], part[^1]);
            Assert.Contains(part, shipped, StringComparison.Ordinal);
            foreach (var number in new[] { "-1", "1e9999" })
                Assert.ThrowsAny<JsonException>(() => RemoteConfigDatabaseHolder.UpdateDatabase(key, shipped.Replace(part, name + number + end, StringComparison.Ordinal)));
            Assert.Equal(shipped, DefinitionJson.Write<object>(table));
            RemoteConfigDatabaseHolder.UpdateDatabase(key, shipped.Replace(part, $"{name}3{end}", StringComparison.Ordinal));
            Assert.NotEqual(shipped, DefinitionJson.Write<object>(table));
        }
    }

    private sealed class Alert : IAlertViewPlatform
    {
        public string? Title { get; private set; }

        public void Initialise(Action<int> respond)
        {
        }

        public void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways) =>
            Title = title;

        public bool IsVisible() => false;

        public void Hide()
        {
        }
    }
}
