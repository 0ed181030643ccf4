using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

public static class ScreenExtensions
{
    /// <summary>Adds a scene's screen and the canvases that it puts before its camera.</summary>
    public static T AddScreen<T>(this SceneObject root, SceneName name, params ReadOnlySpan<SceneObject> canvases) where T : ScreenBase, new()
    {
        var screen = root.Add<T>();
        screen.SceneName = name;
        foreach (var canvas in canvases)
            screen.Canvases.Add(canvas.Get<Canvas>()!);
        return screen;
    }
}
