namespace CrumbClub.Services;

/// <summary>Reads what is written in scores.</summary>
internal static class Notation
{
    private const string c_names = "C D EF G A B";
    private const int c_octave = 12;

    /// <summary>The words of each bar.</summary>
    public static string[][] BarsOf(string text) =>
        Array.ConvertAll(text.Split('|'), static bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    public static Chord ChordOf(string notes) => new(Array.ConvertAll(notes.Split(' '), SemitoneOf));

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
            _ => new Tone(ToneRole.Certain, SemitoneOf(name))
        };
    }

    /// <summary>"C4", middle C, is 60.</summary>
    private static float SemitoneOf(string name)
    {
        var key = name.Length > 1 && name[0] != ' ' ? c_names.IndexOf(name[0]) : -1;
        if (key < 0 || !char.IsAsciiDigit(name[^1]))
            throw new FormatException($"\"{name}\" is no note.");
        return key + (name[1] switch { '#' => 1, 'b' => -1, _ => 0 }) + (name[^1] - '0' + 1) * c_octave;
    }
}
