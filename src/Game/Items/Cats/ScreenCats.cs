using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Places animated cats on screens.</summary>
internal static class ScreenCats
{
    private const float c_sheet = 700f / 600;
    private const float c_cat = 660f / 600;
    private const float c_ground = 674f / 600;

    /// <summary>Width of the sheet for each unit of the cat's height, from ears to soles.</summary>
    public const float WidthOfHeight = 1 / c_cat;

    /// <summary>Width of the sheet for each unit of its own height.</summary>
    public const float WidthOfSheet = 1 / c_sheet;

    /// <summary>Adds a cat with its feet at a point; the width is that of its sheet, the movement the clip that it repeats.</summary>
    public static CatVisualSetupUI Seat(SceneObject parent, float centreX, float feet, float width, string movement = CatClips.Idle)
    {
        var cat = CatVisualSetupUI.Create("Cat", parent);
        Move(cat, centreX, feet, width);
        var player = cat.Object.Add<ClipPlayer>();
        player.AddClips(CatMovements.Clips.All);
        player.RestClip = movement;
        return cat;
    }

    /// <summary>Shows one of the player's hired cats, the newest first, or one that isn't hired yet.</summary>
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

    /// <summary>Shows the newest hired cat, in an outfit if one is given.</summary>
    public static void ShowGuest(this CatVisualSetupUI cat, ItemFanDefinition? outfit)
    {
        cat.ShowFriend(0);
        if (outfit is not null)
            cat.SetCatItems([.. outfit.ItemDefinitions.OfType<ItemDefinition>()], int.MaxValue);
    }

    /// <summary>Puts a cat elsewhere, in another size.</summary>
    public static void Move(CatVisualSetupUI cat, float centreX, float feet, float width) =>
        cat.Rect.PlaceFromTop(centreX - width / 2, feet - width * c_ground, width, width * c_sheet);
}
