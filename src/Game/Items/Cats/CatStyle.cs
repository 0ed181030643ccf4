using System.Text.Json.Serialization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>The look of a cat. Everybody who holds it sees a change to it.</summary>
public sealed class CatStyle
{
    public CatStyle()
    {
    }

    public CatStyle(string? id) => ID = id;

    public string? ID { get; set; }

    public Colour PrimaryColour { get; set; } = Colour.White;

    public Colour SecondaryColour { get; set; } = new Colour32(128, 128, 128);

    public Colour TertiaryColour { get; set; } = Colour.Black;

    public Colour CheeckAndInnerEarColour { get; set; } = new Colour32(255, 0, 0);

    public Colour LineColour { get; set; } = Colour.Black;

    [JsonPropertyName("Body")]
    public CatColourStyle Body { get; set; } = CatColourStyle.PrimaryColour;

    [JsonPropertyName("Tail")]
    public CatColourStyle Tail { get; set; } = CatColourStyle.SecondaryColour;

    [JsonPropertyName("HandL")]
    public CatColourStyle HandL { get; set; } = CatColourStyle.SecondaryColour;

    [JsonPropertyName("HandR")]
    public CatColourStyle HandR { get; set; } = CatColourStyle.SecondaryColour;

    [JsonPropertyName("Feet")]
    public CatColourStyle Feet { get; set; } = CatColourStyle.SecondaryColour;

    [JsonPropertyName("EarL")]
    public CatColourStyle EarL { get; set; } = CatColourStyle.SecondaryColour;

    [JsonPropertyName("EarR")]
    public CatColourStyle EarR { get; set; } = CatColourStyle.SecondaryColour;

    [JsonPropertyName("BodyFur")]
    public CatColourStyle BodyFur { get; set; } = CatColourStyle.TertiaryColour;

    [JsonPropertyName("PrimaryBodyPattern")]
    public CatFurPattern PrimaryBodyPattern { get; set; }

    [JsonPropertyName("SecondaryBodyPattern")]
    public CatFurPattern SecondaryBodyPattern { get; set; }

    /// <summary>The item worn in each place, empty for none.</summary>
    [JsonPropertyName("ItemsVisuals")]
    public List<string> ItemsVisuals { get; set; } = ["", "", "", "", ""];

    public float Size { get; set; } = 1f;
}
