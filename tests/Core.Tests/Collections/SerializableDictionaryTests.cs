namespace CrumbClub.Core.Tests;

public sealed class SerializableDictionaryTests
{
    [Fact]
    public void EntriesKeepTheirOrderAndAreReplacedInPlace()
    {
        var music = new SerializableDictionary<string, int> { ["menu"] = 1, ["world"] = 2, ["boss"] = 3 };
        music.Add("menu", 4);
        Assert.False(music.Remove(KeyValuePair.Create("world", 9)));
        Assert.True(music.Remove("world"));
        Assert.Throws<KeyNotFoundException>(() => music["world"]);

        var walked = "";
        foreach (var (scene, mode) in music)
            walked += $"{scene}{mode} ";
        Assert.Equal("menu4 boss3 ", walked);
    }

    [Fact]
    public void AReadOnlyViewFollowsItsOwnerAndRefusesChanges()
    {
        var prices = new Dictionary<string, int>();
        IDictionary<string, int> view = new ReadOnlyDictionary<string, int>(prices);
        prices["cake"] = 5;
        Assert.Equal(5, view["cake"]);
        Assert.Throws<NotSupportedException>(() => view["cake"] = 1);
        Assert.Throws<NotSupportedException>(view.Clear);
        Assert.Equal(5, prices["cake"]);
    }

    [Fact]
    public void OnlyThisPlatformsEntriesCount()
    {
        var offers = new PlatformSpecificCollection<SinglePlatformCollection<string>, string>
        {
            AllPlatformCollections =
            {
                new() { TargetPlatform = PlatformUtility.Platform.Android, CollectionElements = { "tap" } },
                new() { TargetPlatform = PlatformUtility.Platform.PC, CollectionElements = { "click" } },
            },
        };
        Assert.Equal(["click"], offers.GetCurrentPlatformEntries());
        offers.AllPlatformCollections.Clear();
        Assert.Empty(offers.GetCurrentPlatformEntries());
    }
}
