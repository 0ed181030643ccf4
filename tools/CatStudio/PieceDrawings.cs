using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>Makes pieces of the drawings in content/art/items, such as moon_hat, moon_top and moon_top_sleeveL.</summary>
internal static class PieceDrawings
{
    private static readonly (string Name, int Locator)[] s_parts = [("_sleeveL", 1), ("_sleeveR", 2)];

    /// <summary>All pieces whose drawings' names begin with this one.</summary>
    public static IEnumerable<ItemVisual> Find(ArtLibrary art, string family)
    {
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
        {
            var drawing = NameOf(family, type);
            if (!art.Has(drawing))
                continue;
            yield return new ItemVisual
            {
                Type = type,
                Art = drawing,
                ItemVisualParts =
                [
                    .. from part in s_parts
                       where art.Has(drawing + part.Name)
                       select new ItemVisualPart { LocatorPosition = part.Locator, Art = drawing + part.Name }
                ]
            };
        }
    }

    public static string TellMissing(string family) =>
        $"There is no drawing {string.Join(", ", Enum.GetValues<ItemType>().SkipLast(1).Select(type => NameOf(family, type)))} in content/art.";

    private static string NameOf(string family, ItemType type) => $"items/{family}{ItemSetupTool.GetID(type)}";
}
