namespace CrumbClub.Services;

/// <summary>One step of a bar: a rest when it has no tones, unless it holds those before it.</summary>
internal sealed class Step
{
    private const float c_accent = 1.3f;
    private const float c_soft = 0.6f;
    private const float c_short = 0.5f;
    private const string c_marks = "!,*";

    public static readonly Step Rest = new("");

    /// <summary>Reads "C5+E5!" and its like.</summary>
    public Step(string written)
    {
        IsHeld = written == "-";
        Loudness = written.EndsWith('!') ? c_accent : written.EndsWith(',') ? c_soft : 1;
        IsSoft = written.EndsWith(',');
        Share = written.Contains('*') ? c_short : 1;
        var names = written.TrimEnd([.. c_marks]);
        Tones = names is "" or "." or "-" ? [] : Array.ConvertAll(names.Split('+'), Notation.ToneOf);
    }

    public Tone[] Tones { get; }
    public bool IsHeld { get; }
    public bool IsSoft { get; }
    public float Loudness { get; }

    /// <summary>How much of its time it sounds.</summary>
    public float Share { get; }

    /// <summary>Whether a held step is struck again when the chord changes.</summary>
    public bool Moves => Tones.Length > 0 && Tones[0].Role != ToneRole.Certain;
}
