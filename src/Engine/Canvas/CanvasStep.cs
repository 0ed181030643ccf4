namespace CrumbClub.Engine;

/// <summary>A visual in a canvas's drawing order, with its group and mask. A pop is its second drawing, after its children.</summary>
internal readonly record struct CanvasStep(Visual Visual, CanvasGroup? Group, RectMask? Mask, bool IsPop);
