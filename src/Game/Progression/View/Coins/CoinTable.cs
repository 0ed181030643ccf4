using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>Lays out the spots for coins on the table.</summary>
internal static class CoinTable
{
    /// <summary>Spots by side, in the order in which they are filled.</summary>
    private static readonly Vector2[][] s_spots =
    [
        [new(215, 1338), new(97, 1384), new(180, 1442), new(268, 1447), new(64, 1494), new(122, 1482), new(150, 1352)],
        [new(870, 1343), new(1012, 1383), new(891, 1438), new(836, 1449), new(975, 1424), new(938, 1496), new(1026, 1501)]
    ];

    private const float c_pileScale = 0.84f;

    private const int c_sizes = 3;

    /// <summary>The foot of a pile in its drawing, as a share of its size from the lower left.</summary>
    private static readonly Vector2 s_foot = new(0.5f, 0.2f);

    /// <summary>A party has coins of its own.</summary>
    public static string DrawingOf(int size, bool isOfParty) => isOfParty ? $"world/coinstack_party_{size}" : $"world/coinstack_{size}";

    public static void Build(SceneObject root)
    {
        var table = Scenery.New("Coins", root);
        table.SetActive(false);
        var manager = table.Add<CoinStackVisualManager>();
        manager.CoinStackVisualTemplate = CreateTemplate(table);
        for (var section = 0; section < s_spots.Length; section++)
        {
            foreach (var spot in s_spots[section])
            {
                var locator = Scenery.New("Spot", table).Add<CoinStackVisualLocator>();
                locator.Transform.LocalPosition = Places.At(spot.X, spot.Y);
                locator.Section = section;
                locator.SortOrderOffset = (int)(spot.Y - s_spots[0][0].Y) / 4;
                manager.CoinStackLocators.Add(locator);
            }
        }
        table.SetActive(true);
    }

    private static CoinStackVisual CreateTemplate(SceneObject table)
    {
        var stack = Scenery.New("Stack", table);
        stack.SetActive(false);
        var visual = stack.Add<CoinStackVisual>();
        for (var size = 0; size < c_sizes; size++)
        {
            var drawing = DrawingOf(size, isOfParty: false);
            var pile = Scenery.New(drawing, stack);
            pile.SetActive(false);
            var sprite = pile.Add<SpriteRenderer>();
            sprite.Sprite = table.Stage.Art.Get(drawing);
            sprite.Pivot = s_foot;
            sprite.Transform.LocalScale = new Vector2(c_pileScale);
            visual.CoinStackSizes.Add(pile);
            visual.SpriteRenderers.Add(sprite);
        }
        var glint = Sprays.AddLasting(stack, "Glint", Sprays.CoinGlint(table.Stage.Art));
        glint.Transform.LocalPosition = new Vector2(0, 0.4f);
        glint.PlaysWhenShown = true;
        visual.ParticleSystems.Add(glint);
        return visual;
    }
}
