/*
 * Puts together the scene of the wardrobe in code and hands its parts to an ItemCollectionScreen,
 * which runs them later. Build creates the hidden sheet, the stage, the sewing bench and the page
 * background, then AddTabs adds the pages and the bar that switches between them. Tabs, pages,
 * lists and upper parts are tied together by index alone: the kinds of clothes come first, then
 * sewing, then outfits. Whoever adds or moves a tab has to change all of these in step. Popups go
 * on a canvas of their own.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Builds the wardrobe: a stage above, tabs, and the page of the open one below.</summary>
public sealed class ItemCollectionScene : SceneBuilder
{
    /// <summary>Where the page begins below its line.</summary>
    internal const float PageTop = 817;

    /// <summary>Lists go on for a bit behind the bottom bar.</summary>
    internal const float ListEnd = 1774;

    /// <summary>
    /// The bar starts at 704 and is 113 high, so it ends at 817, exactly at PageTop. Closed tabs
    /// end c_line higher, at 810, where the strip behind the page begins. Changing one of these
    /// numbers means changing the others.
    /// </summary>
    private const float c_tabTop = 704;
    private const float c_line = 7;
    private const float c_iconMiddle = 57;
    private const float c_cellGap = 16;
    private const float c_roomAtEnd = 110;

    private static readonly Colour s_lockedIcon = new(0.56f, 0.34f, 0.48f, 0.6f);

    /// <summary>The tabs of the pieces, and what stands on them.</summary>
    private static readonly (string Text, string Piece, float Size)[] s_kinds =
    [
        ("TabHats", "baker_hat", 74), ("TabGlasses", "disco_glasses", 88), ("TabTops", "berry_top", 66),
        ("TabSpoons", "sailor_spoon", 74)
    ];

    /// <summary>Adds the picture that stands for a kind of clothes.</summary>
    internal static ItemPicture AddPicture(SceneObject parent, float centreX, float centreY, ItemType type) =>
        ItemPicture.Add(parent, centreX, centreY, s_kinds[(int)type].Size, s_kinds[(int)type].Piece);

    /// <summary>
    /// The order matters in places: AddStage has to come before UpperParts is filled, because it
    /// sets screen.CatStage, and the outfit stage has to exist before AddTabs, which passes it to
    /// the outfit page.
    /// </summary>
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Sheet);
        var popups = Kit.Canvas(root, CanvasOrder.Popup);
        var sheet = Kit.Fill(canvas, "Wardrobe");
        sheet.SetActive(false);
        // Keeps presses from reaching the world below.
        sheet.Add<HitArea>();
        var screen = NestedPopup.CreateFor<ItemCollectionScreen>(sheet);
        AddStage(sheet, screen, popups);
        var bench = SewingTable.AddBench(sheet, popups);
        var outfits = CatStage.Create(sheet, "OutfitStage");
        // One entry for each tab with a page, in the order of the tabs. The four kinds of clothes
        // share one stage, so indices 0 to 3 hold the same object, 4 is the bench and 5 the outfit
        // stage. ShowUpperPart looks parts up here by the index of the tab.
        screen.UpperParts.AddRange([.. Enumerable.Repeat(screen.CatStage.Object, s_kinds.Length), bench, outfits.Object]);

        // Begins 7 above the page and reaches down behind it, so just that strip stays visible as
        // a line: it runs from 810 to 817.
        var ground = Kit.Area(sheet, 0, PageTop - c_line, Canvas.Width, Canvas.Height - PageTop + c_line, "Ground");
        ground.Add<Image>().Colour = KitColours.OnWorld;
        var page = Kit.Area(sheet, 0, PageTop, Canvas.Width, Canvas.Height - PageTop, "Page").Add<Image>();
        page.Colour = KitColours.Cream;
        Kit.CurrencyCounter(sheet, 24, 24, 408, 76, CurrencyType.Soft);
        Kit.CurrencyCounter(sheet, 456, 24, 288, 76, CurrencyType.Premium);
        AddTabs(sheet, screen, outfits, popups);

        var holder = root.Add<ItemCollectionBaseScreen>();
        holder.ItemCollectionScreen = screen;
        holder.ItemPopup = ItemPopup.Create(popups);
        holder.ItemMergingCelebrationPopup = ItemMergingCelebrationPopup.Create(popups);
        holder.SceneName = SceneName.ItemsCollection;
        holder.IsPermanent = true;
        holder.PageTab = BottomBarButtonType.OutfitsTab;
    }

    /// <summary>A list of cards that grows downwards.</summary>
    internal static ScrollGrid AddGrid(SceneObject page, float top, int columns, float left, Vector2 gaps, float above)
    {
        var guests = WaitingGuests.Create(page);
        // The height follows from the top, so that a list ends at ListEnd wherever it begins: a
        // top of 817 gives a height of 957.
        var view = Kit.List(page, 0, top, Canvas.Width, ListEnd - top);
        Kit.SoftEdges(view.Object);
        var grid = Kit.Grid(view, columns, gaps);
        (grid.PaddingLeft, grid.PaddingRight, grid.PaddingTop, grid.PaddingBottom) = (left, left, above, c_roomAtEnd);
        guests.Follow(grid, top);
        return grid;
    }

    /// <summary>
    /// Fills the screen's stage, buttons and bonus popup. The screen subscribes to these in
    /// AddEvents without checking for null, so each has to be set here.
    /// </summary>
    private static void AddStage(SceneObject sheet, ItemCollectionScreen screen, SceneObject popups)
    {
        screen.CatStage = CatStage.Create(sheet, "Stage");
        var stage = screen.CatStage.Object;
        screen.CollectionBonusButton = Kit.PictureButton(stage, 24, 114, 420, 52, "Bonus");
        screen.CollectionBonusText = Kit.Pill(screen.CollectionBonusButton.ScaleParent!, 210, 26, 420, 30);
        screen.CollectionBonusPopup = ItemCollectionBonusPopup.Create(popups);
        screen.PresetTabGroup = ItemPresetUI.Create(stage, 786, 110).Object;
        screen.CameraButton = AddRoundButton(stage, 92, "icon_camera", "WardrobePhoto");
        screen.AutoEquipFans = AddRoundButton(stage, 988, "tab_icon_outfits", "WardrobeDressAll");
    }

    /// <summary>
    /// The text serves both as the object's name and as the label below the button. The label is
    /// 164 wide and starts at -24, which puts its middle at 58, half of the button's 116. The
    /// badges are needed because the screen toggles one on the camera button.
    /// </summary>
    private static UberButton AddRoundButton(SceneObject stage, float x, string icon, string text)
    {
        var button = Kit.RoundButton(stage, x, 604, 116, icon);
        button.Object.Name = text;
        Kit.Label(button.ScaleParent!, -24, 106, 164, 42, TextLook.White(TextLook.Small, KitColours.OnWorld), text);
        Kit.Badges(button);
        return button;
    }

    /// <summary>
    /// Creates the pages first and the tabs after them, since the width of a tab depends on how
    /// many pages there are.
    /// </summary>
    private static void AddTabs(SceneObject sheet, ItemCollectionScreen screen, CatStage outfits, SceneObject popups)
    {
        var templates = Kit.Area(sheet, 0, 0, 0, 0, "Templates");
        templates.SetActive(false);
        // One set of cells in a hidden area serves the lists of all four kinds, so a change to a
        // template shows up in each of them.
        var (owned, locked, carrot) = (ItemCells.NewOwned(templates), ItemCells.NewLocked(templates), ItemCells.NewCarrot(templates));
        var pages = new List<SceneObject>();
        // The value of the type is used as an index into s_kinds, and later the index of a tab is
        // cast back to a type. The types therefore have to count up from 0, with no more of them
        // than s_kinds has entries.
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
        {
            var page = Kit.Fill(sheet, $"{s_kinds[(int)type].Text}Page");
            page.SetActive(false);
            pages.Add(page);
            var list = page.Add<ItemUIManager>();
            list.ItemType = type;
            list.ScrollGrid = AddGrid(page, PageTop, 3, 24.5f, new Vector2(c_cellGap), 23);
            (list.ItemTemplate, list.LockedTemplate, list.CarrotTemplate) = (owned, locked, carrot);
            screen.ItemUIManagers.Add(list);
        }
        pages.Add(SewingTable.AddPage(sheet, templates, screen.ItemCraftingUIManagers));
        // Waits until AddPage is done, since that is given the same area and anything it puts
        // there has to be covered too.
        SoftMaskable.AddTo(templates);
        pages.Add(OutfitPage.Create(sheet, screen, outfits, popups));

        var bar = screen.CollectionTabHandler = Kit.Area(sheet, 24, c_tabTop, Canvas.Width - 48, 113, "Tabs").Add<UberTabHandler>();
        bar.OnTabOpened += (_, index) => screen.ShowUpperPart(index);
        // The last tab has no page: it opens the surprise bowls.
        var width = (Canvas.Width - 48) / (pages.Count + 1);
        // Six pages and the surprise tab share the bar as seven equal columns. Each tab is 2
        // narrower than its column, which leaves a gap to the next one.
        for (var i = 0; i < pages.Count; i++)
        {
            var tab = AddTab(bar, i * width, width - 2, pages[i], isDefault: i == 0);
            if (i < s_kinds.Length)
            {
                NameTab(tab, s_kinds[i].Text);
                AddPicture(tab.TopRect!.Object, (width - 2) / 2, c_iconMiddle, (ItemType)i);
                // Lets the list of this kind switch the badge on its own tab. AddTab has already
                // created the handler.
                screen.ItemUIManagers[i].Badges = tab.UINotificationHandler;
                if ((ItemType)i == ItemType.Type4)
                    Kit.Teach(tab, "OutfitSpoons");
            }
            else if (i == s_kinds.Length)
            {
                Dress(tab, "TabMerge", "icon_merge", FeatureID.ItemMerging);
                screen.CraftingTabNotification = tab.UINotificationHandler!;
                Kit.Teach(tab, "OutfitMerge");
            }
            else
            {
                Dress(tab, "TabSets", "icon_sets", FeatureID.FanItems);
            }
        }

        // Has no page to show, so LeadsTo loads another scene instead. It takes the last column,
        // after those of the pages.
        var surprises = screen.GachaTab = AddTab(bar, pages.Count * width, width - 2, null, isDefault: false);
        Dress(surprises, "TabSurprises", "capsule_gold", FeatureID.BottomStore);
        surprises.LeadsTo = static () => SceneStateManager.Instance!.Load(SceneName.GachaOdds);
        screen.GachaTabShiny = Sheen.Create(surprises.TopRect!.Object);
    }

    private static UberTab AddTab(UberTabHandler bar, float x, float width, SceneObject? page, bool isDefault)
    {
        var tab = Kit.Tab(bar, x, 0, width, 113, "", page, isDefault);
        // The line above the page runs on below closed tabs.
        tab.OpenOffsetMax = Vector2.Zero;
        tab.ClosedOffsetMin = new Vector2(0, c_line);
        tab.UINotificationHandler = Kit.Badges(tab.ScaleParent!, width - 22, 18, lockCentreX: width / 2);
        return tab;
    }

    /// <summary>Gives a tab its name and a drawing, which stay dark until its feature opens.</summary>
    private static void Dress(UberTab tab, string text, string icon, FeatureID feature)
    {
        NameTab(tab, text);
        AddLock(tab, Kit.Icon(tab.TopRect!.Object, tab.Rect.Size.X / 2, c_iconMiddle, 88, icon), feature);
    }

    private static void NameTab(UberTab tab, string text)
    {
        tab.Object.Name = text;
        Kit.Explain(tab, text);
    }

    /// <summary>
    /// Both states use the same sprite, so a locked tab differs by the tint of its icon and not by
    /// its drawing.
    /// </summary>
    private static void AddLock(UberTab tab, Image icon, FeatureID feature)
    {
        var featureLock = tab.Object.Add<TutorialFeatureUnlockUITab>();
        (featureLock.FeatureID, featureLock.Tab, featureLock.TabIcon) = (feature, tab, icon);
        featureLock.LockedSprite = featureLock.UnlockedSprite = icon.Sprite;
        featureLock.LockedIconColour = s_lockedIcon;
        tab.FeatureLock = featureLock;
    }
}
