using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A press that began in this frame, and the topmost object it met.</summary>
public readonly record struct PointerPress(int Pointer, Vector2 Position, SceneObject? Target);
