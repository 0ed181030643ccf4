using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>All of a window can be seen.</summary>
public sealed class SafeAreaPlatform_Desktop : ISafeAreaPlatform
{
    public Vector2 ScreenSize => new(ScreenUtils.NativeWidth, ScreenUtils.NativeHeight);

    public Rect SafeArea => new(Vector2.Zero, ScreenSize);
}
