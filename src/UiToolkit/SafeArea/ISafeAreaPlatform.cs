using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Tells which part of the screen round corners and notches leave free.</summary>
public interface ISafeAreaPlatform
{
    /// <summary>In pixels.</summary>
    Vector2 ScreenSize { get; }

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    Rect SafeArea { get; }
}
