using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>The look of one run of a text.</summary>
/// <param name="GlyphHeight">The height that sizes the run's images.</param>
/// <param name="CharacterSpacing">Extra room after each character.</param>
internal readonly record struct TextStyle(FontStyle FontStyle, int FontSize, int GlyphHeight, int CharacterSpacing,
    Colour32 Colour);
