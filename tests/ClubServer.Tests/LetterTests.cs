/*
 * Follows letters from players and from the club into an inbox: who may write, what the recipient
 * sees, how much can wait and when it goes. Each test joins players to a fresh TestClub, writes
 * through TestPlayer.Write and reads with Letters, which gives unread letters, or the contents of
 * one kind if a kind is named. Time passes only when a test moves club.Clock, so expiry can be
 * checked to the second. Marking a letter as read changes what Letters returns next, so the order
 * of steps matters.
 */
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

public sealed class LetterTests
{
    [Fact]
    public void ALetterTellsWhoReallySentItAndComesUntilItIsRead()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        // Mia claims to be number 1. The club must put her own id in place of the claim, or the
        // sender could be made up.
        mia.Write(tom.Id, new() { ["kind"] = "gift", ["from"] = 1, ["reward"] = "social_gift_2" });

        Assert.Equal(mia.Id, Assert.Single(tom.Letters("gift")).Number("from"));
        var letter = tom.Letters().Find(letter => letter.Object("data").Text("kind") == "gift")!;
        // A player's letter carries no localisation, unlike the club's own welcome.
        Assert.Empty(letter.List("localisation"));

        JsonObject mark = new() { ["id"] = letter.Number("id") };
        // The letter is Tom's, so Mia can't mark it, and it must still be there for him. Once he
        // marks it, it leaves Letters but stays in /inbox/get with a read flag.
        Assert.Equal(Error.MessagingInvalidMarkRead, TestClub.ErrorOf(mia.Ask("/inbox/v1.1/set_read/user", mark)));
        Assert.Single(tom.Letters("gift"));
        Assert.Equal(Error.None, TestClub.ErrorOf(tom.Ask("/inbox/v1.1/set_read/user", mark)));
        Assert.Empty(tom.Letters("gift"));
        Assert.Contains(tom.Ask("/inbox/get").List("messages").Cast<JsonObject>(), old => old.Flag("read"));
    }

    /// <summary>A name that ends with half a letter is written without it, and might become another one.</summary>
    [Fact]
    public void NobodyWritesInAnothersName()
    {
        using var club = new TestClub();
        var (mia, tom, eve) = (club.Join(), club.Join(), club.Join());
        // The escape is half of a surrogate pair. Were it dropped on rewriting, this key would
        // become a second "from" that holds Mia's id.
        const string Forged = "\"from\\ud83d\":";
        var message = $$"""
            {"content":{"kind":"gift","from":0,{{Forged}}{{mia.Id}},"reward":"social_gift_2"},"type":100,"user_id":{{tom.Id}},"expiry_mins":60,"session_id":"{{eve.Session}}","app_version":"1.0.0","nonce":"{{TestClub.Nonce}}"}
            """;
        // The forged text must not arrive at all. The same message with a plain second "from" does
        // arrive, under Eve's id, so it was the broken key that stopped the first.
        Send(message);
        Assert.Empty(tom.Letters("gift"));
        Send(message.Replace(Forged, "\"from\":", StringComparison.Ordinal));
        Assert.Equal(eve.Id, Assert.Single(tom.Letters("gift")).Number("from"));

        void Send(string message)
        {
            // The message is typed by hand because the escape and the doubled key must reach the
            // club unchanged, and the hash has to cover those exact bytes.
            var hash = RequestSignature.Sign(TestClub.Key, System.Text.Encoding.UTF8.GetBytes(message));
            club.Send("/inbox/v1.1/send_message/user", $$"""{"msg":{{message}},"key":"crumb-club","hash":"{{hash}}"}""", TestClub.Nonce, hash);
        }
    }

    [Fact]
    public void PlayersCannotSpeakForTheClubOrToNobody()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        JsonObject content = new() { ["kind"] = "reward", ["reward"] = "inbox_sorry" };

        // Type 1 is what the club's welcome carries, so a player may not use it.
        Assert.Equal(Error.Unknown, TestClub.ErrorOf(mia.Write(tom.Id, content, type: 1)));
        Assert.Equal(Error.MessagingRecipientNotExist, TestClub.ErrorOf(mia.Write(999_999, content)));
        // Both of Mia's attempts failed, so this one reward letter is one that Tom had without
        // her.
        Assert.Single(tom.Letters("reward"));
    }

    [Theory]
    [InlineData("deep")]
    [InlineData("long")]
    public void NobodyCanBuryTheLettersOfAnother(string kind)
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        // The long case sends these 40,000 characters. The deep case swaps them for an empty text
        // in its first round and ends with 498 nested lists, so it is short but deep.
        object? weight = new string('x', 40_000);
        for (var depth = 0; kind == "deep" && depth < 498; depth++)
            weight = new List<object?> { depth == 0 ? "" : weight };

        Assert.NotEqual(Error.None, TestClub.ErrorOf(mia.Write(tom.Id, new() { ["kind"] = kind, ["weight"] = weight })));
        Assert.Single(tom.Letters("friend_request"));
    }

    [Fact]
    public void WhoeverAsksAgainAndAgainWaitsOnce()
    {
        using var club = new TestClub();
        var (mia, tom, ann) = (club.Join(), club.Join(), club.Join());
        ann.Write(tom.Id, new() { ["kind"] = "friend_request", ["name"] = "Ann" });
        // 210 is more than the 200 letters one answer holds, so repeats that waited separately
        // would crowd out the others. Only the latest remains, as "Mia 209".
        for (var i = 0; i < 210; i++)
            mia.Write(tom.Id, new() { ["kind"] = "friend_request", ["name"] = $"Mia {i}" });
        ann.Write(tom.Id, new() { ["kind"] = "gift" });

        Assert.Equal(["Captain Otto", "Ann", "Mia 209"], tom.Letters("friend_request").ConvertAll(letter => letter.Text("name")));
        Assert.Single(tom.Letters("gift"));

        // Once it was read, a new one is news again.
        var guid = tom.Letters()[^2].Text("guid");
        // Ann's gift is the newest letter, so Mia's request is the second from the end.
        tom.Ask("/inbox/v1.1/set_read/user", new() { ["id"] = tom.Letters()[^2].Number("id") });
        mia.Write(tom.Id, new() { ["kind"] = "friend_request", ["name"] = "Mia" });
        Assert.NotEqual(guid, tom.Letters()[^1].Text("guid"));
    }

    [Fact]
    public void AFloodOfLettersComesInPortions()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        var others = Enumerable.Range(0, 13).Select(_ => club.Join()).ToList();
        // Six senders get 40 letters each to Tom before they are refused. Together that is 240,
        // more than one answer brings.
        foreach (var other in others[..6])
            Assert.Equal(40, Flood(other, tom));
        // The limit of 40 holds for a sender and a recipient together: others[0] is full towards
        // Tom but can still write to Mia.
        others[0].Write(mia.Id, new() { ["kind"] = "gift" });
        Assert.Single(mia.Letters("gift"));

        // Gifts of somebody whom Tom has asked wait for the answer, so it comes first, and a repeated one waits once.
        others[6].Write(tom.Id, new() { ["kind"] = "friend_accept" });
        others[6].Write(tom.Id, new() { ["kind"] = "friend_accept" });
        var first = tom.Letters();
        Assert.Equal(others[6].Id, first[0].Object("data").Number("from"));
        foreach (var letter in first)
            tom.Ask("/inbox/v1.1/set_read/user", new() { ["id"] = letter.Number("id") });
        // There are 243 letters in all: 240 from the flood, one accept although it was sent twice,
        // and the two Tom got on joining. The first answer holds 200, and reading those brings up
        // the other 43.
        Assert.Equal((200, 43), (first.Count, tom.Letters().Count));
        // The clock hasn't moved, so it is Tom's reading that made room for others[0] again.
        Assert.Equal(40, Flood(others[0], tom));

        // Thirteen recipients at 40 each would make 520. A limit on Mia's total may stop her
        // earlier, but not before 400, and then she can't write to a new recipient either.
        Assert.InRange(others.Sum(other => Flood(mia, other)), 400, 520);
        Assert.Equal(Error.LimitExceeded, TestClub.ErrorOf(mia.Write(2, new() { ["kind"] = "friend_request" })));
        // Thirty-one days are longer than the 30 a letter waits, and by then Mia may write again.
        club.Clock.Advance(31 * 24 * 3600);
        Assert.Equal(Error.None, TestClub.ErrorOf(mia.Write(tom.Id, new() { ["kind"] = "gift" })));

        static int Flood(TestPlayer sender, TestPlayer recipient)
        {
            // Counts the letters taken before the first refusal, and gives up at 1,000 if none
            // comes.
            var taken = 0;
            while (taken < 1000 && TestClub.ErrorOf(sender.Write(recipient.Id, new() { ["kind"] = "flood" })) == Error.None)
                taken++;
            return taken;
        }
    }

    [Fact]
    public void StrangersWhoAskKeepNoLetterFromArriving()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        for (var i = 0; i < 205; i++)
        {
            // It takes 205 different players, because repeated requests of one sender wait only
            // once.
            var eve = club.Join();
            // Games leave gifts unread until their sender's request is answered.
            eve.Write(tom.Id, new() { ["kind"] = "gift" });
            eve.Write(tom.Id, new() { ["kind"] = "friend_request", ["name"] = "Eve" });
        }
        mia.Write(tom.Id, new() { ["kind"] = "gift" });
        // The gifts of those whose requests are unanswered are held back, while Mia, who sent no
        // request, gets hers through although the answer is full.
        Assert.Equal(mia.Id, Assert.Single(tom.Letters("gift")).Number("from"));
        Assert.Equal(200, tom.Letters().Count);
    }

    [Fact]
    public void ANewMemberIsWelcomedAndHasCompany()
    {
        using var club = new TestClub();
        var player = club.Join();

        var welcome = player.Letters()[0];
        Assert.Equal(1, welcome.Number("type"));
        Assert.Equal("InboxWelcomeTitle", ((JsonObject)welcome.List("localisation")[0]!).Text("title"));
        // Nobody else has joined, so this request comes from a neighbour whom the club provides.
        // Asking back brings the accept without any time passing.
        var neighbour = Assert.Single(player.Letters("friend_request")).Number("from");

        player.Write(neighbour, new() { ["kind"] = "friend_request", ["name"] = "Mia" });
        Assert.Equal(neighbour, Assert.Single(player.Letters("friend_accept")).Number("from"));

        // The second one is the same gift, sent again because its answer was lost.
        club.Clock.Advance(20 * 3600);
        player.Write(neighbour, new() { ["kind"] = "gift", ["reward"] = "social_gift_1" });
        player.Write(neighbour, new() { ["kind"] = "gift", ["reward"] = "social_gift_1" });
        Assert.Empty(player.Letters("gift"));
        // Four hours after the gift, and a full day after joining, the neighbour's return gift is
        // there, and only one for the two sendings.
        club.Clock.Advance(4 * 3600);
        Assert.Equal(neighbour, Assert.Single(player.Letters("gift")).Number("from"));
    }

    [Fact]
    public void TheClubWritesAgainInTheFirstWeeks()
    {
        using var club = new TestClub();
        var player = club.Join();
        var seen = new List<string>();
        for (var day = 0; day < 30; day++, club.Clock.Advance(24 * 3600))
        {
            // True once the lantern event has begun by the club's clock; a listed event that still
            // lies ahead doesn't count.
            var isLanternNight = player.Ask("/event/v1/ids/get", new() { ["ids"] = new List<object?>() }).List("events").Cast<JsonObject>()
                .Any(held => held.Number("start_time") <= club.Now && held.Object("data").TextOr("id", "") == "event_lantern");
            var titles = player.Letters().SelectMany(letter => letter.List("localisation").Cast<JsonObject>())
                .Select(text => text.Text("title")).ToList();
            Assert.True(isLanternNight || !titles.Contains("InboxNewsTitle"), "The news came without its party.");
            // Except adds only new titles, so the list ends up in the order of first appearance,
            // which the last check compares.
            seen.AddRange(titles.Except(seen));
        }

        Assert.Equal(["InboxWelcomeTitle", "InboxTipTitle", "InboxNewsTitle", "InboxUpdateTitle"], seen);
    }

    [Fact]
    public void LettersExpire()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        mia.Write(tom.Id, new() { ["kind"] = "friend_accept" });
        // 43,200 minutes are 30 days, or 2,592,000 seconds. One second earlier the letter is still
        // there; at that very second it is gone.
        club.Clock.Advance((43_200 * 60) - 1);
        Assert.Single(tom.Letters("friend_accept"));
        club.Clock.Advance(1);
        Assert.Empty(tom.Letters("friend_accept"));
    }
}
