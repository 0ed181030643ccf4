namespace CrumbClub.Services;

/// <summary>The chord under a step, and the one that follows.</summary>
internal readonly record struct Harmony(Chord Chord, Chord Next, bool IsShort)
{
    /// <summary>The semitone a tone is played at. With two chords in a bar there is no time for the other bass.</summary>
    public float Place(Tone tone) => tone.Semitone + tone.Role switch
    {
        ToneRole.Bass => Chord.Bass,
        ToneRole.OtherBass => IsShort ? Chord.Bass : Chord.OtherBass,
        ToneRole.Leading => Chord.Towards(Next),
        ToneRole.OfChord => Chord[tone.Number],
        _ => 0
    };
}
