namespace CrumbClub.Services;

/// <summary>One note of a step: a fixed one or one relative to the chord, raised by some semitones.</summary>
internal readonly record struct Tone(ToneRole Role, float Semitone, int Number = 0);
