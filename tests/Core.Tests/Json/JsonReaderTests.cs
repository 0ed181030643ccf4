using System.Text;

namespace CrumbClub.Core.Tests;

public sealed class JsonReaderTests
{
    [Theory]
    [InlineData("[1,2.0,3.5]", "[1,2,3.5]")]
    [InlineData("[,1,,2 3]", "[1,2,3]")]
    [InlineData("{\"a\":1,\"b\":0,\"a\":2}", "{\"a\":2,\"b\":0}")]
    [InlineData("{\"a\":nul}", "{\"a\":null}")]
    [InlineData("[nul]", "null")]
    [InlineData("[null,}]", "[null,null]")]
    [InlineData("[{\"a\" 1}, 2]", "[null,1,null,2]")]
    [InlineData("{\"a\":[1}", "null")]
    [InlineData(" true", "true")]
    [InlineData("True", "null")]
    [InlineData("", "null")]
    [InlineData("[-x.5]", "null")]
    [InlineData("{\"a\":{}} rest", "{\"a\":{}}")]
    public void LenientInputReadsAs(string json, string expected) =>
        Assert.Equal(expected, JSON.Serialise(JSON.Deserialise(json)));

    [Theory]
    [InlineData("42", 42L)]
    [InlineData("9223372036854775808", long.MinValue)]
    [InlineData("-9223372036854775808", long.MinValue)]
    [InlineData("18446744073709551617", 1L)]
    [InlineData("1E+20", 1e20)]
    [InlineData("5E-5", 5e-5)]
    [InlineData("1.5E+3", 1500.0)]
    [InlineData("-0.1", -0.1)]
    [InlineData("2.0", 2.0)]
    [InlineData("0.1234567890123456789", 0.1234567890123456789)]
    [InlineData("1234567890.12345678", 1234567890.12345678)]
    [InlineData("1e5x", 1e5)]
    public void NumbersKeepTheirKind(string json, object expected) => Assert.Equal(expected, JSON.Deserialise(json));

    [Fact]
    public void StringsAreDecodedWithTheirEscapes()
    {
        Assert.Equal("é😀é/\n\"", JSON.Deserialise("\"\\u00e9\\ud83d\\ude00é\\/\\n\\\"\""));
        Assert.Equal("cut", JSON.Deserialise("\"cut"));
        Assert.Equal("a\u0080b", JSON.Deserialise([(byte)'"', (byte)'a', 0x80, (byte)'b', (byte)'"']));
        Assert.Throws<FormatException>(() => JSON.Deserialise("\"\\u00zz\""));
    }

    [Fact]
    public void ASliceEndsAtTheGivenIndex() =>
        Assert.Equal(23L, JSON.Deserialise(Encoding.UTF8.GetBytes("12345"), 1, 3));

    [Theory]
    [InlineData("[")]
    [InlineData("{\"a\":")]
    public void HostileNestingIsRefused(string opening)
    {
        Assert.Null(JSON.Deserialise(string.Concat(Enumerable.Repeat(opening, 100_000))));
        Assert.Null(JSON.Deserialise(new string('[', 1000) + new string(']', 1000)));
        Assert.NotNull(JSON.Deserialise(new string('[', 200) + new string(']', 200)));
    }
}
