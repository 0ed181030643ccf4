namespace CrumbClub.Engine;

internal readonly record struct GlyphKey(char Character, int Size, FontStyle Style);
