/*
 * Seats a cat in one fixed style and set of clothes on any parent, for popups that show the
 * shopkeeper. A style or piece that its database doesn't know is skipped, so the caller still gets
 * a cat, only less dressed.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Nana Nutmeg, who minds the shop.</summary>
internal static class Shopkeeper
{
    private const string c_style = "cat_nana_nutmeg";
    private static readonly string[] s_clothes = ["baker_hat", "baker_top"];

    public static CatVisualSetupUI Seat(SceneObject parent, float x, float feet, float height)
    {
        // Callers give a height, but a seat takes a width.
        var cat = ScreenCats.Seat(parent, x, feet, height * ScreenCats.WidthOfHeight, CatClips.Joy);
        cat.Get<CatDrawing>()!.DrawsAhead = true;
        CatImage.Add(cat);
        if (VisualDatabasesManager.Instance!.IdleCatStyleDatabase.GetCatStyleByID(c_style) is { } style)
            cat.SetCatStyle(style);
        foreach (var id in s_clothes)
        {
            if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(id) is { } item)
                cat.SetCatItem(item);
        }

        return cat;
    }
}
