using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Reads what is written in scores.</summary>
internal static class Notation
{
    private const int c_octave = 12;

    /// <summary>The words of each bar.</summary>
    public static string[][] BarsOf(string text) =>
        Array.ConvertAll(text.Split('|'), static bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    public static Chord ChordOf(string notes) => new(Array.ConvertAll(notes.Split(' '), static note => (float)NoteName.Semitone(note)));

    /// <summary>Reads "C5" as that note, and "1" as the first note of the chord; "1'" is an octave higher.</summary>
    public static Tone ToneOf(string name)
    {
        var lift = name.EndsWith('\'') ? c_octave : 0;
        return name[0] switch
        {
            'a' => new Tone(ToneRole.Leading, lift),
            'b' => new Tone(ToneRole.Bass, lift),
            'f' => new Tone(ToneRole.OtherBass, lift),
            >= '1' and <= '9' => new Tone(ToneRole.OfChord, lift, name[0] - '1'),
            _ => new Tone(ToneRole.Certain, NoteName.Semitone(name))
        };
    }
}
