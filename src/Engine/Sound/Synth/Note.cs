namespace CrumbClub.Engine;

/// <summary>Reads names of notes: "A4" is 440 Hz, "#" raises and "b" lowers by a semitone.</summary>
internal static class Note
{
    /// <summary>The pitch instruments are written at.</summary>
    public const string Written = "C5";

    private const string c_names = "C D EF G A B";

    public static float Pitch(string note)
    {
        var semitone = note.Length > 1 ? c_names.IndexOf(note[0]) : -1;
        if (semitone < 0 || note[0] == ' ' || !char.IsAsciiDigit(note[^1]))
            throw new FormatException($"\"{note}\" is no note.");
        semitone += note[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        return 440 * MathF.Pow(2, note[^1] - '4' + (semitone - 9) / 12f);
    }
}
