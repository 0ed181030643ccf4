using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>Orders things among their siblings, and finds places of the world and the screen on a canvas.</summary>
public static class UtilUI
{
    public static void SetSceneObjectAsLastChild(SceneObject child) => child.SiblingIndex = int.MaxValue;

    public static void SetSceneObjectAsFirstChild(SceneObject child) => child.SiblingIndex = 0;

    public static void SetSceneObjectChildPosition(SceneObject child, int index) => child.SiblingIndex = index;

    /// <summary>From a place on the screen, as pointers have it, to one in a rectangle of a canvas.</summary>
    public static Vector2 ScreenToCanvasScreenPosition(RectTransform rect, Vector2 screenPoint) =>
        rect.WorldToLocal(rect.Object.GetInParents<Canvas>()?.ScreenToWorld(screenPoint) ?? screenPoint);

    public static Vector2 WorldToCanvasScreenPosition(Canvas canvas, SceneCamera camera, SceneObject worldObject) =>
        WorldToCanvasScreenPosition(canvas, camera, worldObject.Transform.Position);

    /// <summary>Where a camera shows a point of the world, measured from the canvas's middle.</summary>
    public static Vector2 WorldToCanvasScreenPosition(Canvas canvas, SceneCamera camera, Vector2 worldPosition) =>
        camera.WorldToCanvas(worldPosition) * canvas.Rect.Size / new Vector2(Canvas.Width, Canvas.Height);

    /// <summary>The place of something on the interface, measured from the middle of the screen.</summary>
    public static Vector2 GetUICameraOffset(Transform transform) =>
        transform.Object.GetInParents<Canvas>()?.WorldToScreen(transform.Position) ?? transform.Position;

    /// <summary>The point of the world that lies behind something on the interface.</summary>
    public static Vector2 GetUIGameCamerasOffset(Transform transform) =>
        RectTransformUtils.ConvertToUIPosition(GetUICameraOffset(transform), null, GameCamera.Instance?.Camera);
}
