using System.Globalization;

namespace CrumbClub.Core.Tests;

public sealed class JsonWriterTests
{
    [Theory]
    [InlineData(3.0, "3")]
    [InlineData(-0.0, "0")]
    [InlineData(2.5, "2.5")]
    [InlineData(-123.456, "-123.456")]
    [InlineData(999999999999999.0, "999999999999999")]
    [InlineData(1e15, "1E+15")]
    [InlineData(1.2345678901234567e17, "1.2345678901234566E+17")]
    [InlineData(0.0001, "0.0001")]
    [InlineData(0.00001, "1E-5")]
    [InlineData(double.MaxValue, "1.7976931348623157E+308")]
    [InlineData(double.Epsilon, "5E-324")]
    [InlineData(double.NegativeInfinity, "-Infinity")]
    [InlineData(0.1f, "0.1")]
    [InlineData(134217728f, "134217730")]
    [InlineData(ulong.MaxValue, "18446744073709551615")]
    [InlineData((short)-5, "-5")]
    [InlineData('x', "\"x\"")]
    [InlineData(DayOfWeek.Friday, "\"Friday\"")]
    public void PlainValuesAreWrittenAs(object value, string expected) => Assert.Equal(expected, JSON.Serialise(value));

    [Fact]
    public void ThePlayersCultureChangesNoSign()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("sv-SE");
        var text = JSON.Serialise(new object[] { -5, -6L, -7.0, -7.5, 1e-9 });
        CultureInfo.CurrentCulture = before;
        Assert.Equal("[-5,-6,-7,-7.5,1E-9]", text);
    }

    [Fact]
    public void EveryPowerOfTwoReadsBackTheSame()
    {
        for (var exponent = -1074; exponent <= 1023; exponent++)
        {
            var value = Math.ScaleB(1.0, exponent);
            Assert.Equal(value, Convert.ToDouble(JSON.Deserialise(JSON.Serialise(value))));
        }
    }

    [Fact]
    public void TextIsEscapedOrRaw()
    {
        const string Text = "é/\u007f\u0001\"\\\n😀";
        Assert.Equal("\"\\u00e9/\\u007f\\u0001\\\"\\\\\\n\\ud83d\\ude00\"", JSON.Serialise(Text));
        Assert.Equal(
            "22C3A92F7F015C225C5C5C6EF09F988022",
            Convert.ToHexString(JSON.SerialiseToUtf8(Text, disableCharacterReEncoding: true)));
        Assert.Equal("\"a\"", JSON.Serialise("a\ud83d"));
        Assert.Throws<ArgumentException>(() => JSON.Serialise("\ud83da"));
        // Two keys must not become one.
        Assert.Throws<ArgumentException>(() => JSON.Serialise(new Dictionary<string, object?> { ["a"] = 1, ["a\ud83d"] = 2 }));
    }

    [Fact]
    public void ContainersOfAnyElementBecomeArraysAndObjects()
    {
        var value = new Dictionary<string, object?>
        {
            ["list"] = new List<int> { 1, 2 },
            ["array"] = new[] { "a", null },
            ["table"] = new Dictionary<int, bool> { [7] = true },
            ["empty"] = Array.Empty<byte>(),
            ["asset"] = new SerializableDictionary<DayOfWeek, object?> { [DayOfWeek.Friday] = null, [DayOfWeek.Monday] = 2.5 },
            ["view"] = new ReadOnlyDictionary<string, int[]>(new Dictionary<string, int[]> { ["a"] = [1] }),
        };
        Assert.Equal(
            "{\"list\":[1,2],\"array\":[\"a\",null],\"table\":{\"7\":true},\"empty\":[],"
            + "\"asset\":{\"Friday\":null,\"Monday\":2.5},\"view\":{\"a\":[1]}}",
            JSON.Serialise(value));
        Assert.Equal("{\n\t\"a\": \n\t[\n\t\t1,\n\t\t2\n\t]\n}", JSON.Serialise(
            new Dictionary<string, object?> { ["a"] = new[] { 1, 2 } }, applyFormatting: true));
    }

    [Fact]
    public void LargeValuesOutgrowTheScratchBufferButNotTheCallers()
    {
        var text = new string('x', 700_000);
        Assert.Equal(text, JSON.Deserialise(JSON.SerialiseToUtf8(text)));

        var buffer = new byte[8];
        Assert.Equal(6, JSON.SerialiseToUtf8("ab", buffer, 2, false, false));
        Assert.Throws<IndexOutOfRangeException>(() => JSON.SerialiseToUtf8("abcdef", buffer, 2, false, false));
    }
}
