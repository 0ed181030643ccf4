namespace CrumbClub.Game.Social;

public sealed class GamePublicUserStorageTests
{
    [Theory]
    [InlineData("""{"UserName": "Mia", "CatPattern": 3, "ItemStarIds": {"hat": 2}, "WorldProgression": 12}""", "Mia 3 hat:2 12")]
    [InlineData("""{"UserName": "<size=900>x\n", "CatPattern": -4, "ItemStarIds": {"hat": 99, "bag": "x"}}""", "size=900x 0 hat:14 0")]
    [InlineData("""{"UserName": "A name that never ends", "CatPattern": "3", "CatColours": 5, "ItemStarIds": []}""", "A name that neve 0  0")]
    [InlineData("""["Mia"]""", null)]
    [InlineData("<html>", null)]
    [InlineData("""{"UserName": "\uMia!"}""", null)]
    [InlineData("""{"UserName": "Mia", "ItemStarIds": {"\ud800hat": 2}}""", null)]
    [InlineData("", null)]
    public void WhatOthersWroteIsTakenWithCare(string text, string? expected)
    {
        var storage = GamePublicUserStorage.FromText(text);
        Assert.Equal(expected, storage is null ? null
            : $"{storage.UserName} {storage.CatPattern} {string.Join(' ', storage.ItemStarIds!.Select(piece => $"{piece.Key}:{piece.Value}"))} {storage.WorldProgression}");
    }

    [Theory]
    [InlineData("CatColours", "\"#FFFFFF\"")]
    [InlineData("ItemStarIds", "1")]
    public void NoFriendFillsTheSave(string part, string value) => Assert.InRange(
        GamePublicUserStorage.FromText($$"""{"{{part}}": {"{{new string('x', 60_000)}}": {{value}} } }""")?.ToText().Length ?? 0, 0, 4000);
}
