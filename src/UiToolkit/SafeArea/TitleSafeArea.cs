using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Fits its rectangle into the screen's safe area. Its parent must fill the screen.</summary>
public sealed class TitleSafeArea : Component
{
    /// <summary>Whether anything is hidden.</summary>
    public bool HaveSafeArea { get; private set; }

    public void ForceRefresh()
    {
        Fill(Rect);
        Refresh();
    }

    internal static void Fill(RectTransform rect)
    {
        rect.Pivot = new Vector2(0.5f);
        rect.LocalScale = Vector2.One;
        rect.Stretch();
    }

    protected override void OnEnable()
    {
        ScreenSafeAreaChecker.AddListener(Refresh);
        ForceRefresh();
    }

    protected override void OnDisable()
    {
        ScreenSafeAreaChecker.RemoveListener(Refresh);
        Fill(Rect);
    }

    private void Refresh()
    {
        var (left, right, top, bottom) = ScreenSafeAreaChecker.SafeAreaRatio;
        HaveSafeArea = left > 0 || right > 0 || top > 0 || bottom > 0;
        Rect.AnchorMin = new Vector2(left, bottom);
        Rect.AnchorMax = new Vector2(1 - right, 1 - top);
    }

    /// <summary>Shares of the screen's width, or of its height for top and bottom.</summary>
    public readonly record struct Edges(float LeftOffset, float RightOffset, float TopOffset, float BottomOffset);
}
