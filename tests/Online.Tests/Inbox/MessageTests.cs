namespace CrumbClub.Online.Tests;

public sealed class MessageTests
{
    [Fact]
    public void ALetterIsReadWithWhatItHas()
    {
        var bare = Read("""{"guid":"a","type":4294967297,"localisation":null}""")!;
        Assert.Equal((1, -1, 0, DateTime.UnixEpoch), (bare.Type, bare.TypedMessageID, bare.EventID, bare.ExpireAt));
        Assert.Equal(default, bare.StartAt);
        Assert.Null(bare.PayloadDescription);

        var full = Read("""{"guid":"a","type":1,"id":4,"event_id":9,"starts":"60","localisation":[{"title":"Hi","count":3}],"payload":{"guid":"p"}}""")!;
        Assert.Equal((4, true, DateTime.UnixEpoch.AddMinutes(1)), (full.TypedMessageID, full.LinkedToEvent, full.StartAt));
        Assert.Equal(new Dictionary<string, string?> { ["title"] = "Hi", ["count"] = null }, Assert.Single(full.Localisation));
        Assert.Null(full.PayloadDescription);
        Assert.Equal(0, Read("""{"guid":"a","type":1}""", Message.MessageRecipientType.Alliance)!.RecipientID);
    }

    [Theory]
    [InlineData("""{"type":1}""")]
    [InlineData("""{"guid":"a","type":1,"localisation":"Hi"}""")]
    [InlineData("""{"guid":"a","type":1,"localisation":["Hi"]}""")]
    [InlineData("""{"guid":"a","type":1,"starts":"soon"}""")]
    [InlineData("""{"guid":"a","type":1,"id":3000000000}""")]
    public void ADamagedLetterIsNone(string json) => Assert.Null(Read(json));

    [Fact]
    public void ADownloadIsDescribedWholeOrNotAtAll()
    {
        const string json = """{"guid":"g","id":1,"url":"u","hash":"h","alias":"a","crc":4294967295,"version":2}""";
        var payload = PayloadDescription.CreateFromDataTree(Json.Tree(json))!;
        Assert.Equal(uint.MaxValue, payload.CRC);
        Assert.Equal(json, Core.JSON.Serialise(payload.ToDataTree()));
        Assert.Null(PayloadDescription.CreateFromDataTree(Json.Tree(json.Replace("alias", "other", StringComparison.Ordinal))));
    }

    private static Message? Read(string json, Message.MessageRecipientType type = Message.MessageRecipientType.User) =>
        Message.CreateFromDataTree(default(IMessageMarkReadService), Json.Tree(json), type, 7);
}
