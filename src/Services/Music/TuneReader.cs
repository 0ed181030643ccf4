/*
 * Builds playable tunes from a folder of JSON scores. ReadFolder reads the shared band first, then
 * gives each other score a reader of its own. ToTune works upwards from parts to bands, sections
 * and the song, as each stage looks up the one below by name. Instruments, chords and figures are
 * sought in the score before the band, so a score can override what the folder shares. The caches
 * belong to one reader, so results are reused within a score but not between scores.
 */
using System.Text.Json;
using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>Turns scores into tunes. All of a folder share the instruments, chords and figures of its band.</summary>
internal sealed class TuneReader
{
    private const string c_band = "band";

    /// <summary>The chord under pickups.</summary>
    private const string c_home = "C";

    private readonly ScoreDefinition m_band;
    private readonly ScoreDefinition m_score;
    private readonly Dictionary<string, Chord> m_chords = [];
    private readonly Dictionary<string, Step[][]> m_phrases = [];
    private readonly Dictionary<string, Choice<Section>> m_songs = [];

    private TuneReader(ScoreDefinition band, ScoreDefinition score) => (m_band, m_score) = (band, score);

    public static Tune[] ReadFolder(string folder)
    {
        if (!Directory.Exists(folder))
            return [];
        // Read outside ReadTune's try block, so a missing or broken band file throws to the caller
        // instead of costing a single score.
        var band = Read(Path.Combine(folder, c_band + ".json"));
        return [.. Directory.GetFiles(folder, "*.json")
            .Where(static file => Path.GetFileNameWithoutExtension(file) != c_band)
            .Select(file => ReadTune(band, file))
            .OfType<Tune>()];
    }

    /// <summary>One score that can't be read leaves the others their music.</summary>
    private static Tune? ReadTune(ScoreDefinition band, string file)
    {
        // The try spans building as well as parsing, so a name found in neither score nor band
        // also ends here. The null it returns is dropped by OfType in ReadFolder.
        try
        {
            return new TuneReader(band, Read(file)).ToTune(Path.GetFileNameWithoutExtension(file));
        }
        catch (Exception fault)
        {
            Log.Error(LogID.AUDIO, "The score {0} can't be read: {1}", Path.GetFileName(file), fault.Message);
            return null;
        }
    }

    private static ScoreDefinition Read(string file)
    {
        var score = JsonSerializer.Deserialize(File.ReadAllBytes(file), MusicJson.Default.ScoreDefinition)!;
        // Prepares instruments as soon as they are loaded, so those of the band are prepared once
        // and then shared by all tunes of the folder.
        foreach (var instrument in score.Instruments.Values)
            instrument.Prepare();
        return score;
    }

    private Tune ToTune(string name)
    {
        // Bands must be complete before the sections, because SectionOf looks them up by name.
        var bands = m_score.Bands.ToDictionary(static band => band.Key, band => Array.ConvertAll(band.Value, PartOf));
        var sections = m_score.Sections.ToDictionary(static section => section.Key, section => SectionOf(section.Value, bands));
        // An empty Song marks a sting, which gets one entry made from a single section. A pickup
        // is one bar with one chord, so "C" must be defined in the score or the band when a pickup
        // is given.
        return new Tune
        {
            Name = name,
            Score = m_score,
            Song = m_score.Song.Length == 0 ? [new(sections.Values.First())] : Array.ConvertAll(m_score.Song, names => OneOf(names, sections)),
            Pickup = m_score.Pickup is { } pickup ? new Section([[ChordOf(c_home)]], [PartOf(pickup)], new()) : null
        };
    }

    /// <summary>
    /// "a/b" becomes a choice between sections a and b, and a name without a slash a choice of one.
    /// The whole text is the cache key, so "a/b" and "b/a" are separate entries.
    /// </summary>
    private Choice<Section> OneOf(string names, Dictionary<string, Section> sections)
    {
        if (!m_songs.TryGetValue(names, out var choice))
            m_songs[names] = choice = new(Array.ConvertAll(names.Split('/'), name => sections[name]));
        return choice;
    }

    private Section SectionOf(SectionDefinition section, Dictionary<string, Part[]> bands) => new(
        Array.ConvertAll(Notation.BarsOf(section.Chords), bar => Array.ConvertAll(bar, ChordOf)),
        Array.ConvertAll(section.Parts, PartOf),
        new(Array.ConvertAll(section.Band, name => bands[name])));

    private Part PartOf(PartDefinition part) =>
        new(new(Array.ConvertAll(part.Play, InstrumentOf)), new(Array.ConvertAll(part.Notes, PhraseOf)), part.Gain, part.Chance);

    /// <summary>
    /// Falls back to the band's indexer, which throws for an unknown name and so rejects the whole
    /// score.
    /// </summary>
    private Instrument InstrumentOf(string name) => m_score.Instruments.GetValueOrDefault(name) ?? m_band.Instruments[name];

    private Chord ChordOf(string name)
    {
        if (!m_chords.TryGetValue(name, out var chord))
            m_chords[name] = chord = Notation.ChordOf(m_score.Chords.GetValueOrDefault(name) ?? m_band.Chords[name]);
        return chord;
    }

    /// <summary>
    /// The text is taken as the name of a figure if the score or band has one, otherwise as the
    /// notes themselves: "C5+E5!" becomes a loud step of two tones unless a figure has that name.
    /// Parts with equal text share the same arrays, so the steps must not be changed after reading.
    /// </summary>
    private Step[][] PhraseOf(string written)
    {
        if (!m_phrases.TryGetValue(written, out var phrase))
        {
            var notes = m_score.Figures.GetValueOrDefault(written) ?? m_band.Figures.GetValueOrDefault(written) ?? written;
            m_phrases[written] = phrase = Array.ConvertAll(Notation.BarsOf(notes), static bar => Array.ConvertAll(bar, static step => new Step(step)));
        }
        return phrase;
    }
}
