namespace CrumbClub.Engine;

/// <summary>One visual of a canvas with what it is subject to; or its second drawing after its children.</summary>
internal readonly record struct CanvasStep(Visual Visual, CanvasGroup? Group, RectMask? Mask, bool IsPop);
