/*
 * Describes a cat in two independent layers: five colour values, and for each body part the role
 * that says which of the five it takes. GetColour turns a role into its colour, so SetColours
 * recolours a cat without touching its markings, and SetPattern changes markings without touching
 * colours. CatGenerator and CatUIUtils combine both on a new style. The setters only store values;
 * a cat in the world takes later changes over when CatVisualSetup.UpdateCat runs.
 */
using System.Numerics;
using System.Text.Json.Serialization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>The look of a cat. It is mutable and shared; <see cref="Copy"/> makes an independent one.</summary>
public sealed class CatStyle
{
    /// <summary>
    /// JSON reading uses this constructor, as it is public and takes no arguments, and then fills
    /// the properties through their setters.
    /// </summary>
    public CatStyle()
    {
    }

    public CatStyle(string? id) => ID = id;

    public string? ID { get; set; }

    /// <summary>
    /// The default colours can show on other players' cats: CatUIUtils skips a colour it can't
    /// read, and that role then keeps the value set here.
    /// </summary>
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

    /// <summary>The colour of a role; whatever is none of the first four takes the line colour.</summary>
    public Colour GetColour(CatColourStyle colourStyle) => colourStyle switch
    {
        CatColourStyle.PrimaryColour => PrimaryColour,
        CatColourStyle.SecondaryColour => SecondaryColour,
        CatColourStyle.TertiaryColour => TertiaryColour,
        CatColourStyle.CheeckAndInnerEarColour => CheeckAndInnerEarColour,
        _ => LineColour
    };

    /// <summary>
    /// Ignores a role outside the five, whereas GetColour answers one with the line colour.
    /// CatUIUtils can pass such a value, because Enum.TryParse also accepts a number as text,
    /// whether or not the enum defines it.
    /// </summary>
    public void SetColour(CatColourStyle colourStyle, Colour colour)
    {
        switch (colourStyle)
        {
            case CatColourStyle.PrimaryColour:
                PrimaryColour = colour;
                break;
            case CatColourStyle.SecondaryColour:
                SecondaryColour = colour;
                break;
            case CatColourStyle.TertiaryColour:
                TertiaryColour = colour;
                break;
            case CatColourStyle.CheeckAndInnerEarColour:
                CheeckAndInnerEarColour = colour;
                break;
            case CatColourStyle.LineColour:
                LineColour = colour;
                break;
        }
    }

    public void SetColours(
        Colour primaryColour, Colour secondaryColour, Colour tertiaryColour, Colour cheeckAndInnerEarColour,
        Colour lineColour)
    {
        PrimaryColour = primaryColour;
        SecondaryColour = secondaryColour;
        TertiaryColour = tertiaryColour;
        CheeckAndInnerEarColour = cheeckAndInnerEarColour;
        LineColour = lineColour;
    }

    /// <summary>Copies the markings and which part has which colour role; colours, outfit and size stay.</summary>
    public void SetPattern(CatStyle template)
    {
        // A part added to this class must be copied here too, or the template's value for it is
        // lost. If the template's Tail is PrimaryColour, the tail takes this cat's own primary
        // colour, not the template's.
        Body = template.Body;
        Tail = template.Tail;
        HandL = template.HandL;
        HandR = template.HandR;
        Feet = template.Feet;
        EarL = template.EarL;
        EarR = template.EarR;
        BodyFur = template.BodyFur;
        PrimaryBodyPattern = template.PrimaryBodyPattern;
        SecondaryBodyPattern = template.SecondaryBodyPattern;
    }

    /// <summary>The same look for another cat; changes to one don't show on the other.</summary>
    public CatStyle Copy()
    {
        var copy = (CatStyle)MemberwiseClone();
        // MemberwiseClone copies only the reference to the list, so without a new list both cats
        // would change clothes together. The strings in it can't change and may be shared.
        copy.ItemsVisuals = [.. ItemsVisuals];
        return copy;
    }

    public Vector2 GetScale() => new(Size);
}
