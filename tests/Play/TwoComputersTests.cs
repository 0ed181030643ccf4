/*
 * Plays one person's game on two PlayedGame instances that share a TestClub and a cloud folder, to
 * check that a waiting gift is held back until the player has settled which save goes on. The desk
 * saves to the folder and leaves, the laptop meets that save and takes it over, and the desk then
 * returns with an older game. SaveTo starts the copy and TakeTheOther answers the question about
 * the two saves. Both games are reached through the same static managers, so the order of leaving
 * and returning matters.
 */
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

/// <summary>A player who goes from one computer to the other, with one cloud folder and one club.</summary>
public sealed class TwoComputersTests
{
    private const long c_friend = 7001;

    private static int Gifts => SocialManager.Instance.Gifts.Waiting;

    [Fact]
    public void AGiftWaitsUntilItIsSettledWhichGameGoesOn()
    {
        using var club = new TestClub();
        using var desk = new PlayedGame(club: club);
        desk.ChooseCat();
        desk.PlayedLong(trophies: 61, cats: 6);
        ProfileManager.Instance!.PlayerProfile.SocialData.FriendDunvelIDs.Add(c_friend);
        var gift = App.DefinitionManager.GetSocialGiftDatabase().Definitions[0].ID;
        var folder = Directory.CreateDirectory(Path.Combine(SaveFolder.Path, "synchronised")).FullName;
        SaveTo(folder);
        desk.StepUntil(() => desk.Screen.Shows("Saved to your cloud folder"), "copy");
        desk.Leave();

        using var laptop = new PlayedGame(club: club);
        laptop.ChooseCat();
        var look = VisualDatabasesManager.Instance!.IdleCatStyleDatabase[3].Copy();
        // The style gets the ID BaseCat but keeps its own colours, so TakeTheOther can count two
        // different primary colours for the two saves.
        look.ID = "BaseCat";
        ProfileManager.Instance!.PlayerProfile.ClickerProfileCatStyle.PopulateData(look);
        SaveTo(folder);
        TakeTheOther(laptop, "two-cats", isSameCat: false);
        laptop.Click(System.Numerics.Vector2.Zero);
        laptop.Leave();

        // Somebody has written meanwhile. The game on the desk is old, and its player may still give it up.
        club.Answers["/inbox/v1.2/get"] = $$$"""
            {"app": [], "alliance": [], "user": [{"guid": "gift", "type": 100, "id": 1, "starts": 1777600000, "expires": 1780000000,
            "localisation": [], "data": {"kind": "gift", "from": {{{c_friend}}}, "reward": "{{{gift}}}"}}]}
            """;
        desk.Return();
        desk.Step(8);
        // Eight seconds pass with the gift already in the inbox, and still none may be counted
        // while the question is open.
        Assert.Equal(0, Gifts);
        Assert.True(desk.Screen.Shows("Played last"));
        TakeTheOther(desk, "later-game", isSameCat: true);
        desk.Step(8);
        // Choosing a save isn't enough either: the gift is awaited after the click that follows.
        Assert.Equal(0, Gifts);
        desk.Click(System.Numerics.Vector2.Zero);
        desk.StepUntil(static () => Gifts == 1, "gift");
    }

    private static void SaveTo(string folder)
    {
        // The answer comes at once from this delegate, so no dialog waits for a person. It has to
        // be in place before SaveToCloudFolder asks.
        GameCloudSaveManager.Instance.AskForFolder = answer => answer(folder);
        GameCloudSaveManager.Instance.SaveToCloudFolder();
    }

    private static void TakeTheOther(PlayedGame game, string picture, bool isSameCat)
    {
        game.StepUntil(() => game.Screen.Find("ConflictKeep") is not null, "question");
        game.Step(1);
        game.Picture(picture);
        Assert.Empty(game.Screen.MisfitTexts());
        var games = new List<SaveConflictUI>();
        game.Stage.FindAll(games);
        // The same cat in both saves gives one distinct colour, two different cats give two.
        Assert.Equal(isSameCat ? 1 : 2, games.DistinctBy(static saved => saved.Cat.GetStyle!.PrimaryColour).Count());
        game.Click("ConflictKeep");
        game.Step(1);
        game.Picture(picture + "-confirm");
        game.Click("CloudSave");
        game.StepUntil(() => game.Screen.Find("ConflictKeep") is null, "answer");
        // A closed question doesn't mean a playable game, so this also waits for the menu icon and
        // the end of booting.
        game.StepUntil(() => game.Screen.Find("icon_menu") is not null && !App.Instance!.IsBooting, "kitchen", atMost: 60);
        game.Step(1);
    }
}
