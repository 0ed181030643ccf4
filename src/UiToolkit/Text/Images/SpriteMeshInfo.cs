using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Where the drawn part of an inline image lies, and which part of its texture it shows.</summary>
public readonly record struct SpriteMeshInfo(Vector2 Offset, Vector2 Size, Rect Uv, bool InheritColour);
