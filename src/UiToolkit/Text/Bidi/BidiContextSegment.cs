namespace CrumbClub.UiToolkit;

/// <summary>A part of a text, from <paramref name="Start"/> up to and without <paramref name="End"/>.</summary>
public readonly record struct BidiContextSegment(BidiContext Context, int Start, int End);
