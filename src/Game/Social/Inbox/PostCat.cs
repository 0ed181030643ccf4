using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>The cat that brings the letters: Mochi in a sailor hat.</summary>
internal static class PostCat
{
    private const string c_cat = "cat_mochi";
    private const string c_hat = "sailor_hat";

    public static CatVisualSetupUI Seat(SceneObject parent, float centreX, float feet, float height, string movement = CatClips.Idle)
    {
        var cat = ScreenCats.Seat(parent, centreX, feet, height * ScreenCats.WidthOfHeight, movement);
        var visuals = VisualDatabasesManager.Instance!;
        cat.SetCatStyle(visuals.IdleCatStyleDatabase.GetCatStyleByID(c_cat) ?? visuals.IdleCatStyleDatabase[0]);
        if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(c_hat) is { } hat)
            cat.SetCatItem(hat);
        return cat;
    }
}
