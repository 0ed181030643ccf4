using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

/// <summary>The player's cat in a baker's hat, beside a fresh cupcake.</summary>
internal static class UpdatePicture
{
    private const string c_hat = "baker_hat";

    private static readonly Colour s_wall = Colour.Html("#FFCF86");
    private static readonly Colour s_table = Colour.Html("#D9955C");

    public static void Add(SceneObject panel, float x, float y, float width, float height)
    {
        var scene = Kit.Scene(panel, x, y, width, height, s_wall, s_table);
        Kit.Rays(scene, 583, 250, 1300, Colour.White with { A = 0.4f });
        var baker = ScreenCats.Seat(scene, 256, height - 40, 370 * ScreenCats.WidthOfHeight, CatClips.Joy);
        baker.ShowDressed(null);
        if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(c_hat) is { } hat)
            baker.SetCatItems([hat], int.MaxValue);
        Kit.Picture(scene, 583 - 160, 250 - 160, 320, 320, "foods/cupcake_0");
    }
}
