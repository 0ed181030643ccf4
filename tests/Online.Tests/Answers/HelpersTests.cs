namespace CrumbClub.Online.Tests;

public sealed class HelpersTests
{
    private static readonly Dictionary<string, object?> s_answer = new()
    {
        ["id"] = 5L,
        ["text"] = "5",
        ["low half"] = 2.5,
        ["high half"] = 3.5,
        ["large"] = 3_000_000_000L,
        ["flag"] = true,
        ["nothing"] = null,
    };

    [Fact]
    public void NumbersConvertAndNothingElseDoes()
    {
        Assert.Equal((true, 5), Read<int>("id"));
        Assert.Equal((true, 5.0), Read<double>("id"));
        Assert.Equal((true, 2), Read<int>("low half"));
        Assert.Equal((true, 4), Read<int>("high half"));
        Assert.Equal((true, 3_000_000_000L), Read<long>("large"));
        Assert.Throws<OverflowException>(() => Read<int>("large"));

        Assert.Equal((false, 0), Read<int>("text"));
        Assert.Equal((false, 0), Read<int>("flag"));
        Assert.Equal((false, null), Read<string>("id"));
        Assert.Equal((false, false), Read<bool>("id"));
        Assert.Equal((true, true), Read<bool>("flag"));
        Assert.Equal((false, null), Read<long?>("low half"));
        Assert.Equal((false, null), Read<string>("nothing"));
        Assert.Equal((false, null), Read<string>("missing"));
    }

    [Fact]
    public void ListsAreWrittenWithTheirPlaces() =>
        Assert.Equal("[0: a, 1: b, ]", Helpers.ListToString(["a", "b"]));

    private static (bool, T?) Read<T>(string key) => (Helpers.TryGetTypedValue<T>(s_answer, key, out var value), value);
}
