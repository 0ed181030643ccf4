namespace CrumbClub.Services;

/// <summary>One tune being played: knows where it is, and can be left and taken up again.</summary>
internal sealed class Performance
{
    private readonly Random m_random;
    private readonly Arranger m_arranger;
    private readonly List<Note> m_notes = new(512);
    private readonly List<Note> m_pickup = new(8);
    private volatile bool m_isWished;
    private int m_section = -1;
    private int m_next;
    private float m_beat;
    private float m_length;

    public Performance(Tune tune, Random random)
    {
        Tune = tune;
        m_random = random;
        m_arranger = new Arranger(tune.Score, random);
        if (tune.Pickup != null)
            m_arranger.Write(tune.Pickup, m_pickup);
    }

    public Tune Tune { get; }

    /// <summary>The notes of the one bar that leads into the tune.</summary>
    public IReadOnlyList<Note> Pickup => m_pickup;

    /// <summary>True for a sting that is over or never began.</summary>
    public bool HasEnded { get; private set; } = true;

    /// <summary>Beats until another tune may take over.</summary>
    public float BeatsUntil(Tune next)
    {
        var grid = next.Score.Hurry ? 1 : Tune.Score.Beats;
        return grid - m_beat % grid;
    }

    /// <summary>Starts at the beginning, or with the section after the one in which the tune was left.</summary>
    public void Enter()
    {
        if (Tune.Score.Afresh)
            m_section = -1;
        StartSection(isEntrance: true);
    }

    /// <summary>Forgets where the tune was left.</summary>
    public void Rewind() => m_section = -1;

    /// <summary>Asks from another thread for a sting.</summary>
    public void Wish() => m_isWished = true;

    /// <summary>Begins a sting that was asked for; false when there is none to play.</summary>
    public bool Goes()
    {
        if (m_isWished)
        {
            m_isWished = false;
            StartSection();
        }
        return !HasEnded;
    }

    /// <summary>Ends a sting, and forgets one that was asked for.</summary>
    public void Rest() => (m_isWished, HasEnded) = (false, true);

    /// <summary>Advances by some beats and passes each note that is due to the music player.</summary>
    public void Advance(float beats, MusicPlayer player)
    {
        if (m_beat >= m_length)
        {
            HasEnded = Tune.IsSting;
            if (HasEnded)
                return;
            StartSection();
        }
        m_beat += beats;
        while (m_next < m_notes.Count && Swung(m_notes[m_next].Beat) < m_beat)
            player.Play(this, m_notes[m_next++]);
    }

    /// <summary>Starts the next section. One without accompaniment is a break from it, so a tune never begins with one.</summary>
    private void StartSection(bool isEntrance = false)
    {
        Section section;
        var left = Tune.Song.Length;
        do
        {
            m_section = (m_section + 1) % Tune.Song.Length;
            section = Tune.Song[m_section].Next(m_random);
        }
        while (isEntrance && section.Bands.IsEmpty && --left > 0);
        m_length = m_arranger.Write(section, m_notes);
        (m_beat, m_next, HasEnded) = (0, 0, false);
    }

    /// <summary>Makes the first half of every beat longer than the second.</summary>
    private float Swung(float beat)
    {
        var whole = MathF.Floor(beat);
        var half = (beat - whole) * 2;
        var swing = Tune.Score.Swing;
        return whole + (half < 1 ? half * (1 + swing) : 1 + swing + (half - 1) * (1 - swing)) / 2;
    }
}
