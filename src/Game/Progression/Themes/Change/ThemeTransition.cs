using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Builds the poster that covers the world during a change of theme.</summary>
internal static class ThemeTransition
{
    public static void Create(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Cover);
        var backing = Kit.Fill(canvas, "Cover");
        var screen = canvas.AddScreen<ThemeTransitionScreen>(SceneName.NestedPopup, canvas);
        screen.IsPermanent = true;
        screen.BackingParent = backing;
        screen.CanvasGroup = backing.Add<CanvasGroup>();
        screen.Cover = Kit.Fill(backing, "Poster").Add<ThemeCover>();
        screen.HeaderText = Kit.Header(backing, 110, 1030, 860, 196);
        screen.HeaderText.FontData = screen.HeaderText.FontData with { FontSize = 84, MaxSize = 84 };
    }
}
