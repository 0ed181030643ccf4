namespace CrumbClub.Services;

/// <summary>A harmony, in semitones: its bass, its other bass, and the notes above them.</summary>
internal sealed class Chord(params float[] semitones)
{
    private const int c_octave = 12;

    public float Bass => semitones[0];

    public float OtherBass => semitones[1];

    /// <summary>The notes above the bass, from below.</summary>
    public float this[int note] => semitones[note + 2];

    /// <summary>
    /// A passing note to the next chord's bass: the white key next to it on this chord's side, or on the other if that is
    /// dissonant here.
    /// </summary>
    public float Towards(Chord next)
    {
        var above = next.Bass + ((int)next.Bass % c_octave is 4 or 11 ? 1 : 2);
        var below = next.Bass - ((int)next.Bass % c_octave is 0 or 5 or 10 ? 1 : 2);
        var (first, second) = next.Bass > Bass ? (below, above) : (above, below);
        return Leads(first) ? first : Leads(second) ? second : OtherBass;
    }

    private bool Leads(float note)
    {
        foreach (var other in semitones)
        {
            if ((other - note + 2 * c_octave) % c_octave == 1)
                return false;
        }
        return note != Bass;
    }
}
