using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed class DefinitionJsonTests
{
    [Fact]
    public void OverwritingKeepsWhatTheTextDoesNotName()
    {
        var database = DefinitionJson.Read<TutorialFeatureUnlockDatabase>(
            """{"FunnelVersion": 3, "m_definitions": [{"ID": "Tower", "WorldProgression": 50}]}""");
        DefinitionJson.Overwrite(database, """{"m_definitions": [{"ID": 19, "WorldProgression": 2}], "other": 1}""");
        Assert.Equal(3, database.FunnelVersion);
        Assert.Equal(2, database.GetTutorialFeatureUnlockByID(FeatureID.Multibuy)!.WorldProgression);
        Assert.Null(database.GetTutorialFeatureUnlockByID(FeatureID.Tower));
        Assert.ThrowsAny<Exception>(() => DefinitionJson.Overwrite(database, """{"FunnelVersion": 9, "m_definitions": 1}"""));
        Assert.Equal(3, database.FunnelVersion);
    }

    [Fact]
    public void PricesAreFoundInTheListThatCameLast()
    {
        var prices = DefinitionJson.Read<CostDatabase>("""{"m_definitions": [{"m_id": "old"}, null]}""");
        Assert.NotNull(prices.GetDefinitionByID("old"));
        DefinitionJson.Overwrite(prices, """{"m_definitions": [null, {"m_id": "new"}]}""");
        Assert.Equal((null, "new"), (prices.GetDefinitionByID("old"), prices.GetDefinitionByID("new")?.ID));
    }


    [Fact]
    public void ACatsLookSurvivesItsText()
    {
        var look = new CatStyle { PrimaryColour = new Colour32(1, 127, 254), Tail = CatColourStyle.LineColour };
        var text = DefinitionJson.Write(look);
        Assert.StartsWith("""{"m_id":"","m_primaryColour":{"r":1,"g":127,"b":254,"a":255},""", text, StringComparison.Ordinal);
        Assert.EndsWith(""","ItemsVisuals":["","","","",""],"m_size":1}""", text, StringComparison.Ordinal);
        Assert.Contains("\"Tail\":4", text, StringComparison.Ordinal);
        Assert.Equal(look.PrimaryColour, DefinitionJson.Read<CatStyle>(text).PrimaryColour);
    }

    [Fact]
    public void WhatFollowsFromOtherMembersIsNotWritten() =>
        Assert.EndsWith(
            "\"m_stickerLevel\":0,\"m_fanID\":\"\"}", DefinitionJson.Write(new RewardDefinition()), StringComparison.Ordinal);
}
