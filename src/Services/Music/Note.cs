namespace CrumbClub.Services;

/// <summary>One note to be played: beats are counted from the start of its section.</summary>
internal readonly record struct Note(float Beat, float Beats, float Semitone, float Gain, Instrument Instrument);
