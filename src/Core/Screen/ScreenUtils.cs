using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>
/// Size and density of the picture in the window. A cap on the resolution makes graphics coarser; the window keeps its size.
/// </summary>
public static class ScreenUtils
{
    private const float c_commonDpi = 96;

    private static readonly CanvasFit s_noWindow = new((int)CanvasFit.CanvasWidth, (int)CanvasFit.CanvasHeight);

    /// <summary>Raised after a cap has changed the resolution of graphics.</summary>
    public static event Action? OnScreenResolutionChanged;

    /// <summary>Pixels across the picture, whatever the cap.</summary>
    public static int NativeWidth => (int)NativeSafeArea.Width;

    public static int NativeHeight => (int)NativeSafeArea.Height;

    /// <summary>The part of the window that the picture covers, in pixels from the lower left corner.</summary>
    public static Rect NativeSafeArea => (Stage.Current.Window?.Fit ?? s_noWindow).Area;

    /// <summary>Dots an inch of the resolution in use.</summary>
    public static float DPI =>
        c_commonDpi * (Stage.Current.Window?.DisplayScale ?? 1) * Display.Scale / Display.WindowScale;

    private static Display Display => Stage.Current.Display;

    /// <summary>Caps the width for which graphics are rendered, also when the window grows later.</summary>
    public static void SetMaxWidthScreenResolution(int maxWidth) => Limit(maxWidth / CanvasFit.CanvasWidth);

    /// <inheritdoc cref="SetMaxWidthScreenResolution"/>
    public static void SetMaxHeightScreenResolution(int maxHeight) => Limit(maxHeight / CanvasFit.CanvasHeight);

    public static void ResetToNativeResolution() => Limit(float.MaxValue);

    private static void Limit(float scale)
    {
        var before = Display.Scale;
        Display.LargestScale = scale;
        if (Display.Scale != before)
            OnScreenResolutionChanged?.Invoke();
    }
}
