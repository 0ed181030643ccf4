using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

public sealed class CatOutfitTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly PlayerInventoryManager m_inventory;
    private readonly IdleBaseGenerator m_generator = new();

    public CatOutfitTests()
    {
        m_game.Add<VisualDatabasesManager>();
        m_inventory = m_game.Add<PlayerInventoryManager>();
        m_generator.Initialize(new GeneratorDefinition { ID = "cat_biscuit" }, new GeneratorSave());
    }

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ACatWearsItsOwnClothesUntilItsGeneratorWearsOthers()
    {
        var cat = Cat<CatItems>();
        var style = new CatStyle("cat") { ItemsVisuals = ["berry_hat", "berry_glasses", "", "", ""] };
        m_generator.EquipItem(Own("sailor_hat"), -1);
        cat.SetCatStyle(style, m_generator, "CatRow2", false);
        AssertWears(cat, "sailor_hat", "berry_glasses");

        m_generator.EquipItem(Own("bee_top"), -1);
        m_generator.UnequipItem(Own("sailor_hat"), true);
        AssertWears(cat, "berry_hat", "berry_glasses", "bee_top");

        cat.CatItems!.Initialize(m_generator, [], ignoreIfInitialized: true);
        m_generator.EquipItem(Own("frog_hat"), -1);
        AssertWears(cat, "berry_glasses", "bee_top", "frog_hat");

        cat.ResetReadyForReuse();
        AssertWears(cat);
        Assert.False(cat.Object.ActiveSelf);
        Assert.Equal("CatRow2", cat.Get<CatDrawing>()!.SortingLayer);
    }

    [Fact]
    public void TheMainCatIgnoresTheClothesOfItsLookButARivalDoesNot()
    {
        var style = new CatStyle("cat") { ItemsVisuals = ["berry_hat", "", "", "", ""] };
        var cat = Cat<MainCatItems>();
        cat.SetCatStyle(style, m_generator, "", false);
        AssertWears(cat);
        ((MainCatItems)cat.CatItems!).IsOpponentCat = true;
        cat.SetCatStyle(style, null, "", false);
        AssertWears(cat, "berry_hat");
    }

    [Fact]
    public void AnEmptyOrUnknownPieceLeavesThePlaceBare()
    {
        var items = new SceneObject("cat").Add<CatItemsUI>();
        items.EquipItem("berry_hat", ItemType.Type1);
        items.EquipItem("lost_hat", ItemType.Type1);
        Assert.False(items.IsItemTypeEquipped(ItemType.Type1));
        items.Initialize(["berry_hat", "berry_glasses"], ignoreIfInitialized: false);
        items.EquipItem("", ItemType.Type1);
        Assert.Equal((false, true), (items.IsItemEquipped("berry_hat"), items.IsItemEquipped("berry_glasses")));
    }

    [Fact]
    public void APortraitShowsTheHiredCat()
    {
        var portrait = CatVisualSetupUI.Create("portrait", new SceneObject("screen", null, hasArea: true));
        var styles = VisualDatabasesManager.Instance!.IdleCatStyleDatabase;
        AssertLook(styles[12], new GeneratorDefinition { ID = "cat_biscuit", Index = 12 });
        AssertLook(styles[^1], new GeneratorDefinition { ID = "cat_biscuit", Index = 999 });
        AssertLook(styles[5], new GeneratorDefinition { ID = styles[5].ID!, IsPremiumOnly = true });
        AssertLook(styles[0], new GeneratorDefinition { ID = "nobody", Index = 3, IsPremiumOnly = true });

        m_game.Profile.PlayerProfile.ClickerProfileCatStyle.CatStyle = new CatStyle("BaseCat");
        portrait.SetCatStyle(null, forceBaseCat: false);
        Assert.Equal("BaseCat", portrait.GetStyle!.ID);

        portrait.SetCatItems([Own("berry_hat"), Own("bee_top")], 1);
        Assert.Equal((true, false), (Wears("berry_hat"), Wears("bee_top")));
        portrait.SetCatItems([Own("berry_hat"), Own("bee_top")], int.MaxValue);
        Assert.Equal((true, true), (Wears("berry_hat"), Wears("bee_top")));

        void AssertLook(CatStyle expected, GeneratorDefinition definition)
        {
            var generator = new IdleBaseGenerator();
            generator.Initialize(definition, new GeneratorSave());
            portrait.SetCatStyle(generator, forceBaseCat: false);
            Assert.Equal(expected, portrait.GetStyle);
        }

        bool Wears(string id) => portrait.Get<CatItemsUI>()!.IsItemEquipped(id);
    }

    /// <summary>Every piece has its drawings, at places that cats have.</summary>
    [Fact]
    public void AllClothesAreDrawn()
    {
        var art = new ArtLibrary(Path.Combine(AppContext.BaseDirectory, "content", "art"));
        var visuals = App.DefinitionManager.GetItemVisualDatabase();
        foreach (var definition in App.DefinitionManager.GetItemDatabase().Definitions)
        {
            var visual = visuals.GetVisualByID(definition.ID);
            Assert.True(visual?.Type == definition.Type, $"{definition.ID} has no line of its type in m_itemVisuals");
            var icon = visuals.GetIconByID(definition.ID);
            Assert.True(icon is not null, $"{definition.ID} has no line in m_itemIcons");
            Assert.True(art.Has(visual!.Art) && art.Has(icon.Art), $"{definition.ID} has no drawing");
            _ = CatLocators.Get(visual.LocatorPosition, visual.Type);
            foreach (var part in visual.ItemVisualParts)
            {
                Assert.True(art.Has(part.Art), part.Art);
                _ = CatLocators.Get(part.LocatorPosition, visual.Type);
            }
        }
    }

    private static CatVisualSetup Cat<TItems>() where TItems : CatItems, new()
    {
        var cat = new SceneObject("cat");
        cat.Add<CatDrawing>();
        cat.Add<TItems>();
        return cat.Add<CatVisualSetup>();
    }

    private static void AssertWears(CatVisualSetup cat, params string[] ids)
    {
        var all = App.DefinitionManager.GetItemDatabase().Definitions.Select(item => item.ID);
        Assert.Equal(ids.Order(), all.Where(cat.CatItems!.IsItemEquipped).Order());
    }

    private PlayerItem Own(string id) => m_inventory.GetOwnedItem(id, 0)
        ?? m_inventory.GainItem(id, 0, 1, App.DefinitionManager.GetItemDatabase().GetDefinitionByID(id)!);
}
