using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>An image of a laid out text.</summary>
/// <param name="Place">Where the sprite lies, its empty edges included.</param>
/// <param name="CharIndex">Its place among the text's letters and images.</param>
/// <param name="Colour">White, or the colour of the text around it.</param>
public readonly record struct ImageRect(Sprite Image, Rect Place, int CharIndex, Colour32 Colour);
