using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>
/// Plays the tune of the current area, moves to another in time, and plays stings over it. The same seed makes the same choices.
/// </summary>
public sealed class MusicPlayer(string folder, int seed) : ISoundSource
{
    private const float c_duckSeconds = 0.12f;
    private const float c_unduckSeconds = 0.9f;
    private const float c_latestPickup = 0.1f;

    // Written by the game's thread, read by the mixing thread. All fields below belong to the mixing thread.
    private volatile Performance[] m_performances = [];
    private volatile string m_wishedArea = "";
    private volatile float m_speed = 0.5f;
    private volatile bool m_isStarted;
    private volatile bool m_beginsAnew;

    private readonly Ensemble m_ensemble = new();
    private int m_given = Voice.Block;
    private Performance? m_area;
    private Performance? m_nextArea;
    private int m_pickupPlayed;
    private float m_musicGain = 1;

    /// <summary>Ends when the scores of the folder have been read, which begins with the first <see cref="Start"/>.</summary>
    public Task Ready { get; private set; } = Task.CompletedTask;

    /// <summary>The tune to play, by the name of its score; it begins with the next bar or beat.</summary>
    public string Area
    {
        get => m_wishedArea;
        set => m_wishedArea = value;
    }

    /// <summary>From 0, slow, to 1, fast; 0.5 is as written. Changes the tempo and not the pitch.</summary>
    public float Speed
    {
        get => m_speed;
        set => m_speed = Math.Clamp(value, 0, 1);
    }

    /// <summary>Called with every note and the seconds for which it is held.</summary>
    internal Action<Note, float>? NotePlayed { get; set; }

    /// <summary>Plays from the beginning, whatever played before.</summary>
    public void Start()
    {
        if (m_performances.Length == 0 && Ready.IsCompleted)
            Ready = Task.Run(Read);
        (m_beginsAnew, m_isStarted) = (true, true);
    }

    /// <summary>Lets the last notes die away.</summary>
    public void Stop() => m_isStarted = false;

    /// <summary>Plays a short piece over the music. One that still sounds starts over.</summary>
    public void PlaySting(string name) => Find(name)?.Wish();

    public void Fill(Span<float> stereo)
    {
        for (var i = 0; i < stereo.Length; i += 2, m_given++)
        {
            if (m_given == Voice.Block)
            {
                MakeBlock();
                m_given = 0;
            }
            stereo[i] = m_ensemble.Left[m_given];
            stereo[i + 1] = m_ensemble.Right[m_given];
        }
    }

    /// <summary>Stops everything. When music is heard again, the wished area starts at once, and missed stings don't.</summary>
    public void Skip()
    {
        m_area = m_nextArea = null;
        m_ensemble.Silence();
        foreach (var performance in m_performances)
            performance.Rest();
    }

    internal void Play(Performance performance, in Note note)
    {
        var score = performance.Tune.Score;
        var seconds = note.Beats * 60 / score.Tempo;
        m_ensemble.Play(note, seconds, score.Gain, performance.Tune.IsSting);
        NotePlayed?.Invoke(note, seconds);
    }

    internal void Read()
    {
        try
        {
            var random = new Random(seed);
            m_performances = Array.ConvertAll(TuneReader.ReadFolder(folder), tune => new Performance(tune, random));
        }
        catch (Exception fault)
        {
            // Nothing awaits this task, so its faults are logged here. The game goes on without music.
            Log.Error(LogID.AUDIO, "There is no music, since band.json can't be read: {0}", fault);
        }
    }

    private Performance? Find(string name)
    {
        foreach (var performance in m_performances)
        {
            if (performance.Tune.Name == name)
                return performance;
        }
        return null;
    }

    private void MakeBlock()
    {
        if (m_beginsAnew)
        {
            m_beginsAnew = false;
            Leave();
            foreach (var performance in m_performances)
                performance.Rewind();
        }
        if (m_isStarted)
            AdvanceArea();
        else if (m_area != null)
            Leave();
        AdvanceStings();
        m_ensemble.MakeBlock(m_musicGain);
    }

    private void Leave()
    {
        m_ensemble.ReleaseMusic();
        m_area = m_nextArea = null;
    }

    private void AdvanceArea()
    {
        var wished = m_wishedArea;
        if ((m_nextArea ?? m_area)?.Tune.Name != wished && Find(wished) is { } next)
            (m_nextArea, m_pickupPlayed) = (next == m_area ? null : next, 0);
        if (m_nextArea != null && (m_area == null || m_area.BeatsUntil(m_nextArea.Tune) <= BeatsOf(m_area)))
        {
            m_ensemble.ReleaseMusic();
            (m_area, m_nextArea) = (m_nextArea, null);
            m_area.Enter();
        }
        m_area?.Advance(BeatsOf(m_area), this);
        if (m_area != null && m_nextArea != null)
            PlayPickup(m_nextArea, m_area.BeatsUntil(m_nextArea.Tune));
    }

    /// <summary>Leads into the next area with those notes of its pickup for which there is still time.</summary>
    private void PlayPickup(Performance next, float beatsLeft)
    {
        for (; m_pickupPlayed < next.Pickup.Count; m_pickupPlayed++)
        {
            var late = next.Tune.Score.Beats - next.Pickup[m_pickupPlayed].Beat - beatsLeft;
            if (late < 0)
                return;
            if (late < c_latestPickup)
                Play(next, next.Pickup[m_pickupPlayed]);
        }
    }

    /// <summary>Plays the requested stings and lowers the music under them.</summary>
    private void AdvanceStings()
    {
        var wished = 1f;
        foreach (var sting in m_performances)
        {
            if (!sting.Tune.IsSting || !sting.Goes())
                continue;
            sting.Advance(Voice.BlockSeconds * sting.Tune.Score.Tempo / 60, this);
            if (!sting.HasEnded)
                wished = Math.Min(wished, sting.Tune.Score.Duck);
        }
        m_musicGain += Math.Clamp(wished - m_musicGain, -Voice.BlockSeconds / c_duckSeconds, Voice.BlockSeconds / c_unduckSeconds);
    }

    private float BeatsOf(Performance performance)
    {
        var speed = m_speed;
        var half = speed < 0.5f ? 0 : 1;
        var score = performance.Tune.Score;
        var factor = score.Speed[half] + (score.Speed[half + 1] - score.Speed[half]) * (speed * 2 - half);
        return Voice.BlockSeconds * score.Tempo / 60 * factor;
    }
}
