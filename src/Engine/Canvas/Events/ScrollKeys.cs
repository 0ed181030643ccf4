using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Scrolls by key what holds nothing to focus, such as a long text.</summary>
internal static class ScrollKeys
{
    /// <summary>Turns of a wheel that a page key stands for.</summary>
    public const float Page = 4;

    /// <summary>Turns the wheel over the list around a control, or else over the largest list in sight.</summary>
    public static void Turn(Stage stage, StageInput input, Selectable? focused, float turns)
    {
        if ((StageInput.NearestWith<ScrollView>(focused?.Object) ?? FindLargest(stage, input)) is { } list)
        {
            input.Tell<IScrollHandler, PointerEvent>(
                list, new PointerEvent(0) { Scroll = new Vector2(0, turns) }, static (handler, e) => handler.OnScroll(e));
        }
    }

    private static SceneObject? FindLargest(Stage stage, StageInput input)
    {
        var lists = new List<ScrollView>();
        stage.FindAll(lists);
        return lists.Where(list => IsInSight(list, input)).MaxBy(static list => list.Viewport.Size.X * list.Viewport.Size.Y)?.Object;
    }

    private static bool IsInSight(ScrollView list, StageInput input)
    {
        var middle = list.Viewport.LocalToWorld(list.Viewport.Rect.Centre);
        var place = list.Object.GetInParents<Canvas>() is { } canvas ? canvas.WorldToScreen(middle) : middle;
        return StageInput.NearestWith<ScrollView>(input.HitTest(place)) == list.Object;
    }
}
