namespace CrumbClub.Engine.Tests;

public sealed class PlatformTests
{
    [Theory]
    [InlineData("https://example.org/cats?page=2", true)]
    [InlineData("http://example.org", true)]
    [InlineData("mailto:cats@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("https://", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void OnlyWebPagesAndMailLeaveTheGame(string? address, bool isSafe) =>
        Assert.Equal(isSafe, WebAddress.IsSafe(address));

    [Fact]
    public void ASecondCopyWaitsForTheFirstToEnd()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (var first = SingleCopy.TryTake(folder))
        {
            Assert.NotNull(first);
            Assert.Null(SingleCopy.TryTake(folder));
        }
        using (var next = SingleCopy.TryTake(folder))
            Assert.NotNull(next);
        Directory.Delete(folder, recursive: true);
    }
}
