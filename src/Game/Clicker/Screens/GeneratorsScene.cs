using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>Builds the sheet of the cats and their powers, the powers over the table, and the popups of the cats.</summary>
public sealed class GeneratorsScene : SceneBuilder
{
    /// <summary>Distance between the tricks of a cat.</summary>
    public const float TrickGap = 12;

    /// <summary>Upper edge of the list, in canvas units.</summary>
    public const float ListTop = 800;

    public const float RowDistance = GeneratorRows.Height + c_rowGap;

    private const float c_listHeight = 914;
    private const float c_rowGap = 12;

    /// <summary>Room below the last row, where the list fades out.</summary>
    private const float c_listEnd = 90;

    private const float c_fadeTop = 1640;

    protected override void Build(SceneObject root)
    {
        Powers.AddBar(Kit.Canvas(root, CanvasOrder.Hud));

        var screen = root.AddScreen<GeneratorsScreen>(SceneName.GeneratorUI);
        screen.IsPermanent = true;
        AddSheet(Kit.Canvas(root, CanvasOrder.Sheet), screen);
        var popups = Kit.Canvas(root, CanvasOrder.Popup);
        // The shop's offers open this popup, too, so it lies above them.
        screen.IdleGeneratorDetailsPopup = GeneratorPopups.AddDetails(Kit.Canvas(root, CanvasOrder.Popup + 5));
        screen.LimitBreakPopup = GeneratorPopups.AddLimitBreak(popups);
        screen.PrestigeConfirmationPopup = PrestigeConfirmationPopup.Create(popups);
        screen.NewIdleGeneratorPopup = GeneratorPopups.AddNewCat(popups, screen);
    }

    private static void AddSheet(SceneObject canvas, GeneratorsScreen screen)
    {
        var tab = Kit.Fill(canvas, "Sheet");
        screen.ClickerGeneratorTab = new TabSheet(tab, BottomBarButtonType.ClickerGeneratorTab);
        Kit.Sheet(tab, 776, 1144);
        var cats = Kit.Fill(tab, "CatsPage");
        AddCats(cats, screen);
        var powers = Kit.Fill(tab, "PowersPage");
        AddPowers(powers, screen);
        AddFade(tab);

        var bar = Kit.Fill(tab, "Tabs").Add<UberTabHandler>();
        Kit.Tab(bar, 28, 702, 182, 90, "Cats", cats, isDefault: true);
        var tabOfPowers = Kit.Tab(bar, 218, 702, 182, 90, "Powers", powers);
        tabOfPowers.Object.Add<PowersNews>().Badges = Kit.Badges(tabOfPowers);
    }

    private static void AddCats(SceneObject page, GeneratorsScreen screen)
    {
        screen.Guests = WaitingGuests.Create(page);
        var view = AddList(page);
        var grid = screen.ScrollGrid = Kit.Grid(view, 1, new Vector2(0, c_rowGap));
        (grid.PaddingLeft, grid.PaddingTop, grid.PaddingBottom) = (GeneratorRows.X, c_rowGap, c_listEnd);

        var templates = Kit.Area(page, 0, 0, Canvas.Width, Canvas.Height, "Templates");
        templates.SetActive(false);
        screen.ClickerGeneratorUITemplate = GeneratorRows.NewOwnCat(templates);
        screen.NextIdleGeneratorUITemplate = GeneratorRows.NewNextCat(templates);
        screen.IdleGeneratorUITemplate = GeneratorRows.NewHiredCat(templates);
        screen.AutoClickerSectionTemplate = GeneratorRows.NewHelpingPaw(templates);
        SoftMaskable.AddTo(templates);

        AddWayToWardrobe(page, screen);
        var levels = Kit.Button(page, 872, 684, 180, 96);
        levels.Object.Add<MultiBuyUI>().MultiBuyButton = levels;
        ShowWithFeature(page, FeatureID.Multibuy, levels.Object);
    }

    private static void AddWayToWardrobe(SceneObject page, GeneratorsScreen screen)
    {
        const float Width = 112;
        var button = screen.ItemCollectionButton = Kit.IconButton(page, 752, 684, Width, 96, "tab_icon_outfits", 66);
        Kit.Explain(button, "Outfits");
        button.Object.SetActive(false);
        if (SceneStateManager.Instance?.GetScene(SceneName.ItemsCollection) is null)
            return;
        // The next button stands close by.
        button.UINotificationHandler = Kit.Badges(button.ScaleParent!, Width - 22, 8, lockCentreX: Width / 2, wordEnd: Width + 4);
        button.Object.Add<OutfitNews>().Badges = button.UINotificationHandler;
        var reveal = page.Add<TutorialFeatureUnlockUIItemCollection>();
        (reveal.FeatureID, reveal.Button, reveal.Parent) = (FeatureID.ItemCollection, button, button.Object);
    }

    private static void AddPowers(SceneObject page, GeneratorsScreen screen)
    {
        var view = AddList(page);
        var manager = screen.SkillInfoUIManager = page.Add<SkillInfoUIManager>();
        manager.SkillButtonUIManager = page.Add<SkillButtonUIManager>();
        screen.PrestigeInfoUI = PrestigeInfoUI.Create(view.Content.Object, c_rowGap);
        var y = GeneratorRows.Height + 2 * c_rowGap;
        for (var i = 0; i < Powers.Count; i++, y += GeneratorRows.Height + c_rowGap)
            manager.SkillInfoUIs.Add(Powers.AddRow(view.Content.Object, y, i));
        view.Content.SizeDelta = new Vector2(0, y + c_listEnd);
        SoftMaskable.AddTo(view.Content.Object);
    }

    private static ScrollView AddList(SceneObject page)
    {
        var view = Kit.List(page, 0, ListTop, Canvas.Width, c_listHeight);
        Kit.SoftEdges(view.Object);
        return view;
    }

    private static void AddFade(SceneObject tab)
    {
        var fade = Kit.Area(tab, 0, c_fadeTop, Canvas.Width, ListTop + c_listHeight - c_fadeTop, "Fade").Add<Image>();
        fade.IsRaycastTarget = false;
        var gradient = fade.Object.Add<GradientEffect>();
        gradient.From = Colour.Html("#F2C9A0") with { A = 0.45f };
        gradient.To = gradient.From with { A = 0 };
    }

    private static void ShowWithFeature(SceneObject page, FeatureID feature, SceneObject hidden)
    {
        var reveal = page.Add<TutorialFeatureUnlockUIHiddenObjects>();
        reveal.FeatureID = feature;
        reveal.HiddenObjects.Add(hidden);
    }
}
