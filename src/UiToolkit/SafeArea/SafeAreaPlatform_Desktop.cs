using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>On desktops the whole window is safe.</summary>
public sealed class SafeAreaPlatform_Desktop : ISafeAreaPlatform
{
    public Vector2 ScreenSize => new(ScreenUtils.NativeWidth, ScreenUtils.NativeHeight);

    public Rect SafeArea => new(Vector2.Zero, ScreenSize);
}
