using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Plain colours and shapes of the party screens.</summary>
internal static class PartyLook
{
    /// <summary>Without a party, and for one whose theme isn't known.</summary>
    public static readonly Colour Red = Colour.Html("#A0301F");

    public static readonly Colour Violet = Colour.Html("#7A4BC0");

    private static readonly Colour s_badgeLine = Colour.Html("#4B2A8E");

    public static Colour Berry => KitColours.InkSoft;

    public static ProgressionTheme? ThemeOf(LimitedTimeEventDefinition? party) =>
        App.DefinitionManager.GetProgressionThemeDatabase().GetEventThemeByID(party?.VisualsID ?? "");

    public static Colour ColourOf(LimitedTimeEventDefinition? party) => ThemeOf(party)?.BottomBarButtonColour ?? Red;

    /// <summary>For what fills a bar: the party's colour is made for wide, dark grounds.</summary>
    public static Colour BarColourOf(LimitedTimeEventDefinition? party)
    {
        const float Brighter = 1.4f;
        var colour = ColourOf(party);
        return new Colour(colour.R * Brighter, colour.G * Brighter, colour.B * Brighter);
    }

    /// <summary>A card in any colour with a darker lip.</summary>
    /// <param name="below">The colour that the face runs to at its foot, if it is another one.</param>
    public static SceneObject Card(
        SceneObject parent, float x, float y, float width, float height, Colour face, Colour lip, Colour? below = null)
    {
        const float Lip = 8;
        var card = Kit.Area(parent, x, y, width, height, "Card");
        Shape(card, 0, 0, width, height, lip, "card_plain");
        var front = Shape(card, 0, 0, width, height - Lip, below is null ? face : Colour.White, "card_plain");
        if (below is { } foot)
        {
            var shade = front.Object.Add<GradientEffect>();
            (shade.From, shade.To) = (foot, face);
        }

        return card;
    }

    /// <summary>Marks an outfit that can't be won anywhere but at its party.</summary>
    public static SceneObject LimitedEditionBadge(SceneObject parent, float x, float y)
    {
        var badge = Kit.Piece(parent, x, y, 286, 62, "badge_party").Object;
        LocalizationUtil.SetText(Kit.PillText(badge, TextLook.White(28, s_badgeLine)), "EventLimitedEdition");
        return badge;
    }

    public static SceneObject Disc(SceneObject parent, float centreX, float centreY, float size, Colour colour)
    {
        var disc = Kit.Area(parent, centreX - size / 2, centreY - size / 2, size, size, "Disc").Add<RoundedArea>();
        (disc.Radius, disc.Colour, disc.IsRaycastTarget) = (size / 2, colour, false);
        return disc.Object;
    }

    public static Image Shape(SceneObject parent, float x, float y, float width, float height, Colour colour, string piece = "pill_white")
    {
        var shape = Kit.Piece(parent, x, y, width, height, piece);
        shape.Colour = colour;
        return shape;
    }
}
