using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Seats living cats on screens.</summary>
internal static class ScreenCats
{
    private const float c_sheet = 700f / 600;
    private const float c_cat = 660f / 600;
    private const float c_ground = 674f / 600;

    /// <summary>How wide the sheet is of a cat that is so high from its ears to its soles.</summary>
    public const float WidthOfHeight = 1 / c_cat;

    /// <summary>How wide the sheet is that is so high.</summary>
    public const float WidthOfSheet = 1 / c_sheet;

    /// <summary>A cat whose sheet is so many units wide, with its feet at a place, and what it does all the time.</summary>
    public static CatVisualSetupUI Seat(SceneObject parent, float centreX, float feet, float width, string movement = CatClips.Idle)
    {
        var cat = CatVisualSetupUI.Create("Cat", parent);
        Move(cat, centreX, feet, width);
        var player = cat.Object.Add<ClipPlayer>();
        player.AddClips(CatMovements.Clips.All);
        player.RestClip = movement;
        return cat;
    }

    /// <summary>Has a cat look like one of the player's friends, the newest first, or like one who isn't hired yet.</summary>
    public static void ShowFriend(this CatVisualSetupUI cat, int index)
    {
        var friends = ClickerEngine.Instance?.BaseIdleGenerators ?? [];
        if (index < friends.Count)
        {
            cat.ShowDressed(friends[^(index + 1)]);
            return;
        }

        var looks = VisualDatabasesManager.Instance!.GetIdleCatStyles();
        cat.SetCatStyle(looks[index % looks.Count]);
        cat.ResetItems();
    }

    /// <summary>Puts a cat elsewhere, in another size.</summary>
    public static void Move(CatVisualSetupUI cat, float centreX, float feet, float width) =>
        cat.Rect.PlaceFromTop(centreX - width / 2, feet - width * c_ground, width, width * c_sheet);
}
