using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>A cat on a screen.</summary>
public sealed class CatVisualSetupUI : Component
{
    /// <summary>An outfit to show on demand.</summary>
    public List<ItemVisual> DefaultItemsVisuals { get; init; } = [];

    public CatStyle? GetStyle { get; private set; }

    private CatItemsUI? Items => Get<CatItemsUI>();

    private static VisualDatabasesManager Visuals => VisualDatabasesManager.Instance!;

    /// <summary>A new cat that sits on the lower edge of its rectangle.</summary>
    public static CatVisualSetupUI Create(string name, SceneObject parent)
    {
        var cat = new SceneObject(name, parent);
        Kit.KeepFacing(cat);
        cat.Add<CatDrawing>();
        cat.Add<CatItemsUI>();
        return cat.Add<CatVisualSetupUI>();
    }

    public void SetCatStyle(CatStyle style)
    {
        GetStyle = style;
        Get<CatDrawing>()!.Style = style;
    }

    /// <summary>Shows a hired cat, or the player's cat for any other generator or none.</summary>
    public void SetCatStyle(BaseGenerator? generator, bool forceBaseCat) =>
        SetCatStyle(generator is IdleBaseGenerator idle ? GetIdleCatStyle(idle) : Visuals.GetBaseCatStyle(forceBaseCat));

    /// <summary>Shows a look with the clothes that belong to it, and no others.</summary>
    public void ShowCharacter(CatStyle style)
    {
        SetCatStyle(style);
        ResetItems();
        Items?.Initialize(style.ItemsVisuals, ignoreIfInitialized: false);
    }

    /// <summary>Shows the cat of a generator in the clothes it wears now; the player's own for none.</summary>
    public void ShowDressed(BaseGenerator? generator)
    {
        if (generator is IdleBaseGenerator idle)
        {
            ShowCharacter(GetIdleCatStyle(idle));
        }
        else
        {
            SetCatStyle(generator, forceBaseCat: false);
            ResetItems();
        }
        generator ??= ClickerEngine.Instance?.BaseClickerGenerator;
        foreach (var item in generator?.EquippedItems ?? [])
            Items?.EquipItem(item);
        Items?.EquipItems(FanInventoryManager.GetVisiblePieces(generator?.ID));
    }

    /// <summary>The look of a hired cat: by its place in the list, but by its id at a party and for cats that cost gems.</summary>
    public CatStyle GetIdleCatStyle(IdleBaseGenerator generator)
    {
        var styles = Visuals.GetIdleCatStyles();
        var definition = generator.Definition;
        if (ModeManager.Current == ModeType.EventMode || definition.IsPremiumOnly)
            return styles.Find(style => style.ID == generator.GetCatID) ?? styles[0];
        return styles[Math.Clamp(definition.Index, 0, styles.Count - 1)];
    }

    /// <summary>Wears the first <paramref name="count"/> of these pieces and nothing else.</summary>
    public void SetCatItems(IReadOnlyList<PlayerItem> items, int count) =>
        SetCatItems(items.Select(item => item.ItemDefinition), count);

    public void SetCatItems(IReadOnlyList<CatUIUtils.CatItemStarLevel> items, int count) =>
        SetCatItems(items.Select(entry => entry.Item), count);

    public void SetCatItems(IReadOnlyList<ItemDefinition> items, int count) => SetCatItems(items.AsEnumerable(), count);

    /// <summary>Puts one piece on and leaves the others.</summary>
    public void SetCatItem(ItemDefinition definition) => Items?.EquipItem(definition.ID, definition.Type);

    public void SetCatItem(ItemVisual visual) => Items?.EquipItemVisual(visual);

    public void ResetItems() => Items?.Reset();

    public void SetDefaultItemVisuals()
    {
        foreach (var visual in DefaultItemsVisuals)
            SetCatItem(visual);
    }

    private void SetCatItems(IEnumerable<ItemDefinition> items, int count)
    {
        Items?.Reset();
        Items?.EquipItems(items.Take(count));
    }
}
