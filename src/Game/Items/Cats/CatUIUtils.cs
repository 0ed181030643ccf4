using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Items;

/// <summary>Builds the cats of other players from their public data.</summary>
public static class CatUIUtils
{
    public static CatStyle GetCatStyleFromUserState(GamePublicUserStorage state, CatStyleDatabase patternDatabase)
    {
        var style = new CatStyle("");
        if (state.CatColours is not { Count: > 0 } colours)
        {
            Log.Error(LogID.SOCIAL, "Unable to create cat style, user state is corrupt");
            return style;
        }

        foreach (var (name, text) in colours)
        {
            // An unreadable colour leaves the default one.
            if (Enum.TryParse<CatColourStyle>(name, out var role) && Colour.TryParseHtml(text, out var colour))
                style.SetColour(role, colour);
        }
        SetPatternStyle(style, state.CatPattern, patternDatabase);
        return style;
    }

    /// <summary>Gives a cat the markings at that position; a wrong position changes nothing.</summary>
    public static void SetPatternStyle(CatStyle destination, int patternIndex, CatStyleDatabase patternDatabase)
    {
        if (patternIndex >= 0 && patternIndex < patternDatabase.Count)
            destination.SetPattern(patternDatabase[patternIndex]);
        else
            EngineLog.Info($"Index isn't in database: {patternIndex}");
    }

    /// <summary>What another player's cat wears, without pieces that this version of the game doesn't know.</summary>
    public static List<CatItemStarLevel> GetCatItemsFromUserState(GamePublicUserStorage state)
    {
        var items = new List<CatItemStarLevel>();
        foreach (var (id, starLevel) in state.ItemStarIds ?? [])
        {
            if (DefinitionManager.Instance.GetItemDatabase().GetDefinitionByID(id) is { } item)
                items.Add(new CatItemStarLevel(item, starLevel));
        }
        return items;
    }

    public readonly record struct CatItemStarLevel(ItemDefinition Item, int StarLevel)
    {
        public CatItemStarLevel(ItemDefinition item) : this(item, item.StartingStarLevel)
        {
        }
    }
}
