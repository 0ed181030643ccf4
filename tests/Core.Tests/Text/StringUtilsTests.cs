namespace CrumbClub.Core.Tests;

public sealed class StringUtilsTests
{
    [Fact]
    public void AReturnedBuilderComesBackEmptyWithItsRoom()
    {
        var builder = StringUtils.Pop();
        builder.Append('x', 5000);
        var capacity = builder.Capacity;
        StringUtils.Push(builder);
        StringUtils.Push(null);

        Assert.Equal(0, builder.Length);
        Assert.True(capacity <= builder.Capacity);
    }

    [Fact]
    public void FormattingIgnoresThePlayersCulture()
    {
        Assert.Equal("a-2", StringUtils.Format("{0}-{1}", "a", 2));
        Assert.Equal("{0}", StringUtils.Format("{{0}}", "unused"));
        Assert.Equal("1,234,567", StringUtils.FormatThousandSeperator(1234567));
        Assert.Equal("2,501", StringUtils.FormatThousandSeperator(2500.6f));
    }

    [Fact]
    public void HexadecimalTextIsReadInPairs()
    {
        Assert.Equal(new byte[] { 0x0A, 0xFF }, StringUtils.HexToByteArray("0aFF"));
        Assert.Throws<ArgumentOutOfRangeException>(() => StringUtils.HexToByteArray("0aF"));
        Assert.Throws<FormatException>(() => StringUtils.HexToByteArray("zz"));
    }
}
