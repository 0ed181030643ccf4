using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>The small pictures that the game's texts show by name.</summary>
public static class TextIcons
{
    /// <summary>Height of the letters next to which an icon is as large as it was drawn.</summary>
    private const int c_letterHeight = 100;

    /// <summary>Drawings have an empty margin, of which this much is enough.</summary>
    private const int c_lessRoom = -8;

    private const int c_drawingWidth = 144;

    // The middle of the drawing stands at half the height of a capital.
    private static readonly Vector2 s_pivot = new(0.05f, 0.26f);

    private static readonly (string Name, string Drawing, bool TakesTextColour)[] s_icons =
    [
        ("Timer", "icon_timer_white", true),
        ("Edit", "icon_edit_white", true),
        ("FPS", "icon_food_white", true),
        ("Trophy", "icon_trophy", false),
        ("TrophyWhite", "icon_trophy_white", true),
        ("Lock", "icon_lock", false),
        ("Star", "icon_star", false),
        ("Star2", "icon_star2", false),
        ("Star3", "icon_star3", false)
    ];

    /// <param name="art">Where the pictures come from.</param>
    /// <param name="detail">As drawn at 1, which only large texts need.</param>
    public static InlineImageSet Create(ArtLibrary art, float detail = 0.5f)
    {
        var images = s_icons.Select(icon => NewIcon(art, icon.Name, icon.Drawing, detail, icon.TakesTextColour))
            // Takes no room, so that the icon after it lies on top.
            .Append(NewIcon(art, "FPSOutline", "icon_food_line", detail, takesTextColour: false, room: -c_drawingWidth));
        for (var currency = CurrencyType.Soft; currency < CurrencyType.Count; currency++)
            images = images.Append(NewIcon(art, $"{currency}", $"currency_{currency}", detail, takesTextColour: false));
        return new InlineImageSet(images);
    }

    private static InlineImageInfo NewIcon(ArtLibrary art, string name, string drawing, float detail, bool takesTextColour,
        int room = c_lessRoom) => new()
        {
            Key = name,
            Source = () => art.Get($"ui/{drawing}", detail: detail),
            MatchingGlyphHeight = c_letterHeight,
            Pivot = s_pivot,
            AdvanceOffset = room,
            InheritColour = takesTextColour
        };
}
