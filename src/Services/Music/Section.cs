namespace CrumbClub.Services;

/// <summary>A stretch of a tune, with the chords of each bar.</summary>
internal sealed record Section(Chord[][] Chords, Part[] Parts, Choice<Part[]> Bands);
