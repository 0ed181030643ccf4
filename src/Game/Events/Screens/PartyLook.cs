using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Plain colours and shapes of the party screens.</summary>
internal static class PartyLook
{
    /// <summary>Without a party, and for one whose theme isn't known.</summary>
    public static readonly Colour Red = Colour.Html("#A0301F");

    public static readonly Colour Violet = Colour.Html("#7A4BC0");

    public static readonly Colour Berry = Colour.Html("#A0446A");

    public static ProgressionTheme? ThemeOf(LimitedTimeEventDefinition? party) =>
        App.DefinitionManager.GetProgressionThemeDatabase().GetEventThemeByID(party?.VisualsID ?? "");

    public static Colour ColourOf(LimitedTimeEventDefinition? party) => ThemeOf(party)?.BottomBarButtonColour ?? Red;

    /// <summary>A card in any colour with a darker lip.</summary>
    public static SceneObject Card(SceneObject parent, float x, float y, float width, float height, Colour face, Colour lip)
    {
        const float Lip = 8;
        var card = Kit.Area(parent, x, y, width, height, "Card");
        Shape(card, 0, 0, width, height, lip, "card_plain");
        Shape(card, 0, 0, width, height - Lip, face, "card_plain");
        return card;
    }

    public static Image Shape(SceneObject parent, float x, float y, float width, float height, Colour colour, string piece = "pill_white")
    {
        var shape = Kit.Piece(parent, x, y, width, height, piece);
        shape.Colour = colour;
        return shape;
    }
}
