namespace CrumbClub.Services;

/// <summary>One of the notes of a step: a certain one, or one that the chord decides, lifted by some semitones.</summary>
internal readonly record struct Tone(ToneRole Role, float Semitone, int Number = 0);
