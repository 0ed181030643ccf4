namespace CrumbClub.Engine;

/// <summary>Reads names of notes: "A4" is 440 Hz, "#" raises and "b" lowers by a semitone.</summary>
public static class NoteName
{
    /// <summary>The pitch instruments are written at.</summary>
    public const string Written = "C5";

    private const string c_names = "C D EF G A B";
    private const int c_octave = 12;

    public static float Pitch(string note) => 440 * MathF.Pow(2, (Semitone(note) - 69) / (float)c_octave);

    /// <summary>"C4", middle C, is 60.</summary>
    public static int Semitone(string note)
    {
        var key = note.Length > 1 && note[0] != ' ' ? c_names.IndexOf(note[0]) : -1;
        if (key < 0 || !char.IsAsciiDigit(note[^1]))
            throw new FormatException($"\"{note}\" is no note.");
        return key + (note[1] switch { '#' => 1, 'b' => -1, _ => 0 }) + (note[^1] - '0' + 1) * c_octave;
    }
}
