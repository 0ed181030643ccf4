namespace CrumbClub.Services;

/// <summary>Chooses among the variants of a section and generates its notes.</summary>
internal sealed class Arranger(ScoreDefinition score, Random random)
{
    private const float c_softLeftOut = 0.2f;
    private const float c_unevenTouch = 0.1f;
    private const float c_unevenBeat = 0.008f;

    private readonly List<int> m_held = new(8);

    /// <summary>Replaces the notes by those of a section and returns its length in beats.</summary>
    public float Write(Section section, List<Note> notes)
    {
        notes.Clear();
        var band = section.Bands.IsEmpty ? [] : section.Bands.Next(random);
        foreach (var part in section.Parts)
            Write(part, section.Chords, notes);
        foreach (var part in band)
            Write(part, section.Chords, notes);
        notes.Sort(static (one, other) => one.Beat.CompareTo(other.Beat));
        return section.Chords.Length * score.Beats;
    }

    /// <summary>Writes one part: one that is shorter than the section starts over.</summary>
    private void Write(Part part, Chord[][] chords, List<Note> notes)
    {
        // Choose first, so that a part that sits out still moves on to its next version.
        var instrument = part.Play.Next(random);
        var bars = part.Notes.Next(random);
        if (random.NextSingle() >= part.Chance)
            return;
        m_held.Clear();
        var struck = Step.Rest;
        Chord? under = null;
        for (var bar = 0; bar < chords.Length; bar++)
        {
            var steps = bars[bar % bars.Length];
            var length = (float)score.Beats / steps.Length;
            for (var i = 0; i < steps.Length; i++)
            {
                var chord = chords[bar][i * chords[bar].Length / steps.Length];
                if (steps[i].IsHeld && (chord == under || !struck.Moves))
                {
                    foreach (var held in m_held)
                        notes[held] = notes[held] with { Beats = notes[held].Beats + length };
                    continue;
                }
                (struck, under) = (steps[i].IsHeld ? struck : steps[i], chord);
                var harmony = new Harmony(chord, chords[(bar + 1) % chords.Length][0], chords[bar].Length > 1);
                Strike(struck, part, instrument, harmony, bar * score.Beats + i * length, length, notes);
            }
        }
    }

    private void Strike(Step step, Part part, Instrument instrument, in Harmony harmony, float beat, float length, List<Note> notes)
    {
        m_held.Clear();
        // Leaves out some soft notes at random, as a musician would.
        if (step.Tones.Length == 0 || (step.IsSoft && random.NextSingle() < c_softLeftOut))
            return;
        beat += random.NextSingle() * c_unevenBeat;
        foreach (var tone in step.Tones)
        {
            var gain = part.Gain * step.Loudness * (1 - c_unevenTouch * random.NextSingle());
            m_held.Add(notes.Count);
            notes.Add(new Note(beat, length * step.Share, harmony.Place(tone), gain, instrument));
            beat += instrument.Strum * score.Tempo / 60;
        }
    }
}
