using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Progression;

/// <summary>Seats living cats on screens.</summary>
internal static class ScreenCats
{
    private const float c_height = 700f / 600;
    private const float c_ground = 674f / 600;

    /// <summary>How wide the sheet is of a cat whose height is known.</summary>
    public const float WidthOfHeight = 1 / c_height;

    /// <summary>From the top of the sheet down to the feet.</summary>
    public const float FeetOfHeight = c_ground / c_height;

    /// <summary>A cat whose sheet is so many units wide, with its feet at a place, and what it does all the time.</summary>
    public static CatVisualSetupUI Seat(SceneObject parent, float centreX, float feet, float width, string movement = CatClips.Idle)
    {
        var cat = CatVisualSetupUI.Create("Cat", parent);
        cat.Rect.PlaceFromTop(centreX - width / 2, feet - width * c_ground, width, width * c_height);
        var player = cat.Object.Add<ClipPlayer>();
        player.AddClips(CatMovements.Clips.All);
        player.RestClip = movement;
        return cat;
    }
}
