using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>The small pictures that the game's texts show by name.</summary>
public static class TextIcons
{
    /// <summary>Height of the letters next to which an icon is as large as it was drawn.</summary>
    private const int c_letterHeight = 100;

    /// <summary>The same for drawings that fill their sheet and would stand out from the text.</summary>
    private const int c_smaller = 124;

    /// <summary>Room after most icons. Negative, because the drawings have an empty margin of their own.</summary>
    private const int c_lessRoom = -8;

    /// <summary>For an icon behind its number, where a comma may follow.</summary>
    private const int c_leastRoom = -12;

    private const int c_drawingWidth = 144;

    /// <summary>Half the height of a capital, as a share of the letters' size; the middle of an icon stands there.</summary>
    private const float c_middle = 0.346f;

    /// <summary>Between an icon that fills its sheet and the number after it.</summary>
    private const int c_moreRoom = 10;

    private static readonly (string Name, string Drawing, bool TakesTextColour, int LetterHeight, int Room)[] s_icons =
    [
        ("Timer", "icon_timer_white", true, c_smaller, c_moreRoom),
        ("Edit", "icon_edit_white", true, 140, c_lessRoom),
        ("Pencil", "icon_edit", false, c_letterHeight, c_lessRoom),
        ("FPS", "icon_food_white", true, c_letterHeight, c_moreRoom),
        ("FPSEnd", "icon_food_white", true, c_letterHeight, c_leastRoom),
        // Takes no room, so that the icon after it lies on top.
        ("FPSOutline", "icon_food_line", false, c_letterHeight, -c_drawingWidth),
        ("Trophy", "icon_trophy", false, c_letterHeight, c_moreRoom),
        ("TrophyWhite", "icon_trophy_white", true, c_letterHeight, c_moreRoom),
        ("Lock", "icon_lock", false, c_letterHeight, c_lessRoom),
        ("Cat", "icon_cat", false, c_letterHeight, c_moreRoom),
        ("Coupon", "currency_Coupon", false, c_smaller, c_moreRoom),
        ("SoftSubNodeValue_party", "currency_SoftSubNodeValue_party", false, c_smaller, c_moreRoom),
        ("Star", "icon_star", false, c_smaller, c_lessRoom),
        ("Star2", "icon_star2", false, c_smaller, c_lessRoom),
        ("Star3", "icon_star3", false, c_smaller, c_lessRoom)
    ];

    /// <param name="art">Where the pictures come from.</param>
    /// <param name="detail">As drawn at 1, which only large texts need.</param>
    public static InlineImageSet Create(ArtLibrary art, float detail = 0.5f)
    {
        var images = s_icons.Select(
            icon => NewIcon(art, icon.Name, icon.Drawing, detail, icon.TakesTextColour, icon.LetterHeight, icon.Room));
        for (var currency = CurrencyType.Soft; currency < CurrencyType.Count; currency++)
            images = images.Append(NewIcon(art, $"{currency}", $"currency_{currency}", detail, false, c_smaller, c_moreRoom));
        return new InlineImageSet(images);
    }

    private static InlineImageInfo NewIcon(
        ArtLibrary art, string name, string drawing, float detail, bool takesTextColour, int letterHeight, int room) => new()
        {
            Key = name,
            Source = () => art.Get($"ui/{drawing}", detail: detail),
            MatchingGlyphHeight = letterHeight,
            Pivot = new Vector2(0.05f, 0.5f - c_middle * letterHeight / c_drawingWidth),
            AdvanceOffset = room,
            InheritColour = takesTextColour
        };
}
