using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The donut outfit, which the player's cat wears on all screens about donut runs.</summary>
internal static class DonutOutfit
{
    private const string c_outfitID = "outfit_donut";

    public static void PutOn(CatVisualSetupUI cat)
    {
        cat.SetCatStyle(generator: null, forceBaseCat: true);
        cat.ResetItems();
        if (App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(c_outfitID) is not { } outfit)
            return;
        foreach (var piece in outfit.RequiredItemDefinitions.OfType<ItemDefinition>())
            cat.SetCatItem(piece);
    }
}
