/*
 * Builds the map's scene: a popup canvas with the screen component, a parent for the pages, the
 * top bar, the tower button and the popups that the screen opens. Only the fixed parts are made
 * here; MapScreen fills PageParent itself whenever it draws a page. Build has to hand over these
 * references, because they start as null and MapScreen uses them directly in its events and
 * updates.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

public sealed class MapScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<MapScreen>(SceneName.Map, canvas);
        screen.IsClosable = true;

        var ground = Kit.Fill(canvas, "Ground");
        ground.Add<Image>().Colour = ColourManager.GetBlues(0);
        // Not mirrored in right-to-left languages: the places lie on fixed points of the road.
        screen.PageParent = Kit.Fill(ground, "Pages");
        Kit.KeepFacing(screen.PageParent);
        AddBar(ground);
        AddTower(ground, screen);

        screen.ProgressionRewardScreen = ProgressionRewardScreen.Create(canvas);
        screen.ProgressionCurrencyRewardPopup = ProgressionCurrencyRewardPopup.Create(canvas);
        screen.TowerScreen = TowerScreen.Create(canvas);
    }

    private static void AddBar(SceneObject ground)
    {
        // At 206 high the bar starts at 190 - 206 = -16, so its lower edge meets the first strip
        // at MapPage.Top.
        const float Height = 206;
        // The drawing of the bottom bar, flipped.
        var bar = Kit.Area(ground, 0, MapPage.Top - Height, Canvas.Width, Height, "Bar");
        bar.Transform.LocalScale = new Vector2(1, -1);
        foreach (var (part, colour) in (ReadOnlySpan<(string, string)>)
            [("bar_base", "districtBarEdge"), ("bar_face", "districtBar"), ("bar_shine", "districtGlow")])
        {
            var picture = Kit.Picture(bar, 0, 0, Canvas.Width, Height, $"ui/{part}");
            picture.IsRaycastTarget = true;
            picture.Object.Add<MasterColourGraphic>().SetColour(colour);
        }
        // The header and the close button hang on the ground, not on the bar, whose negative scale
        // would flip them too.
        Kit.Label(ground, 160, 30, 760, 110, TextLook.White(66, KitColours.OnBar), "MapHeader");
        Kit.CloseButton(ground, 1000, 78);
    }

    private static void AddTower(SceneObject ground, MapScreen screen)
    {
        // Button and label share one parent, so that a single entry in HiddenObjects covers both.
        var tower = Kit.Fill(ground, "Tower");
        screen.TowerButton = Kit.RoundButton(tower, 80, 1806, 132, "icon_tower");
        Kit.CentredLine(tower, 80, 1904, 156, TextLook.White(30, KitColours.OnWorld), "TowerButton");
        var reveal = ground.Add<TutorialFeatureUnlockUIHiddenObjects>();
        reveal.FeatureID = FeatureID.Tower;
        reveal.HiddenObjects.Add(tower);
    }
}
