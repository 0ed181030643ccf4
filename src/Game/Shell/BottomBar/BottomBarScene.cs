using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>The bar along the bottom edge with its six tabs and their badges.</summary>
public sealed class BottomBarScene(IReadOnlyList<BottomBarButtonType>? tabs = null) : SceneBuilder
{
    private const float c_top = 1714;
    private const float c_height = 206;
    private const float c_cellWidth = 180;
    private const float c_iconSize = 112;

    /// <summary>Let some of the bar through, so that they suit its colour in every district.</summary>
    private static readonly Colour s_lockedIcon = new(0.56f, 0.34f, 0.48f, 0.7f);
    private static readonly Colour s_lockedText = Colour.White with { A = 0.5f };

    private static readonly (BottomBarButtonType Type, string Name, FeatureID Feature)[] s_tabs =
    [
        (BottomBarButtonType.ClickerGeneratorTab, "clicker", FeatureID.BottomClicker),
        (BottomBarButtonType.PrestigeTab, "prestige", FeatureID.BottomPrestige),
        (BottomBarButtonType.StoreTab, "store", FeatureID.BottomStore),
        (BottomBarButtonType.EventsTab, "events", FeatureID.LimitedTimeEvents),
        (BottomBarButtonType.OutfitsTab, "outfits", FeatureID.ItemCollection),
        (BottomBarButtonType.SocialTab, "social", FeatureID.Social)
    ];

    private readonly IReadOnlyList<BottomBarButtonType> m_answeredTabs = tabs ?? SceneTable.Tabs;

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.BottomBar);
        var bar = Kit.Area(canvas, 0, c_top, Canvas.Width, c_height, "Bar");
        var screen = root.AddScreen<BottomBarScreen>(SceneName.BottomBar, canvas);
        screen.IsPermanent = true;
        AddBacking(bar, screen);

        screen.ButtonsParent = Kit.Fill(bar, "Buttons");
        for (var i = 0; i < s_tabs.Length; i++)
        {
            var button = AddTab(screen, i * c_cellWidth, s_tabs[i]);
            if (m_answeredTabs.Contains(s_tabs[i].Type))
                AddLock(button, s_tabs[i].Feature);
            else
                CloseForGood(button);
            screen.BottomBarButtons.Add(button);
        }

        AddBadgeRules(root, screen);

        var reveal = root.Add<TutorialFeatureUnlockUIHiddenObjects>();
        reveal.FeatureID = FeatureID.BottomBar;
        reveal.ListenOnNodeProgression = true;
        reveal.HiddenObjects.Add(bar);
    }

    private static void AddBacking(SceneObject bar, BottomBarScreen screen)
    {
        var backing = Kit.Fill(bar, "Backing");
        screen.ButtonsBacking = backing;
        var edge = Kit.Picture(backing, 0, 0, Canvas.Width, c_height, "ui/bar_base");
        edge.IsRaycastTarget = true;
        edge.Object.Add<MasterColourGraphic>().SetColour("districtBarEdge");
        var face = Kit.Picture(backing, 0, 0, Canvas.Width, c_height, "ui/bar_face");
        face.Object.Add<MasterColourGraphic>().SetColour("districtBar");
        var shine = Kit.Picture(backing, 0, 0, Canvas.Width, c_height, "ui/bar_shine");
        shine.Object.Add<MasterColourGraphic>().SetColour("districtGlow");
    }

    private static BottomBarButton AddTab(
        BottomBarScreen screen, float x, (BottomBarButtonType Type, string Name, FeatureID Feature) tab)
    {
        var button = Kit.BareButton<BottomBarButton>(
            screen.ButtonsParent!, x, 0, c_cellWidth, c_height, ButtonState.Standard, tab.Name);
        button.BottomBarScreen = screen;
        button.BottomBarButtonType = tab.Type;
        button.ButtonStyles = Kit.TabStyles(Colour.White, null, s_lockedText);
        button.OpenTextColour = KitColours.Ink;

        var look = button.ScaleParent!;
        // Reaches below the screen's edge, so that no gap opens when a press shrinks it.
        var cell = Kit.Piece(look, 6, 8, 168, c_height + 16, "tab_cell_open").Object;
        cell.SetActive(false);
        button.TabPanel = button.OpenStateImage = cell;
        button.Icon = Kit.Icon(look, c_cellWidth / 2, 90, c_iconSize, $"tab_icon_{tab.Name}");
        button.Reveal = button.Object.Add<UnlockReveal>();
        button.Reveal.Icon = button.Icon;
        button.PrimaryText = Kit.CentredLine(
            look, c_cellWidth / 2, 176, 160, new TextLook(TextLook.Small, Colour.White), $"tab_{tab.Name}");
        button.NameEdge = button.PrimaryText.Object.Add<MasterColourOutline>();
        button.NameEdge.SetColour("districtBarEdge");
        button.UINotificationHandler = Kit.Badges(look, 142, 42, lockCentreX: c_cellWidth / 2, wordEnd: c_cellWidth - 4);
        Kit.Teach(button, $"Tab{char.ToUpperInvariant(tab.Name[0])}{tab.Name[1..]}");
        return button;
    }

    private static void AddLock(BottomBarButton button, FeatureID feature)
    {
        var featureLock = button.Object.Add<TutorialFeatureUnlockUITab>();
        featureLock.FeatureID = feature;
        featureLock.ListenOnNodeProgression = feature is FeatureID.BottomClicker;
        featureLock.Tab = button;
        featureLock.TabIcon = button.Icon;
        featureLock.LockedSprite = featureLock.UnlockedSprite = button.Icon!.Sprite;
        featureLock.LockedIconColour = s_lockedIcon;
        button.FeatureLock = featureLock;
    }

    private static void CloseForGood(BottomBarButton button)
    {
        button.DefaultButtonState = ButtonState.Disabled;
        button.Icon!.Colour = s_lockedIcon;
        button.UINotificationHandler!.ToggleBlockNotifications(true);
    }

    private static void AddBadgeRules(SceneObject root, BottomBarScreen screen)
    {
        var rules = root.Add<BottomBarNotificationManager>();
        rules.ClickerNotification = Find(BottomBarButtonType.ClickerGeneratorTab);
        rules.StoreNotification = Find(BottomBarButtonType.StoreTab);
        rules.EventsNotification = Find(BottomBarButtonType.EventsTab);
        rules.OutfitsNotification = Find(BottomBarButtonType.OutfitsTab);
        rules.SocialNotification = Find(BottomBarButtonType.SocialTab);

        UINotificationHandler? Find(BottomBarButtonType type) =>
            screen.BottomBarButtons.Find(button => button.BottomBarButtonType == type)?.UINotificationHandler;
    }
}
