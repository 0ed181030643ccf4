using System.Text.Json;

namespace CrumbClub.Engine;

/// <summary>All that can be heard, by path: "food/bite" is the sound "bite" of food.json. Called from the main thread.</summary>
public sealed class Sounds : IDisposable
{
    private const string c_masterBus = "bus:/";
    private const string c_instruments = "instruments";
    private const double c_longestCatchUp = 2;

    private readonly SoundMixer m_mixer = new();
    private readonly Dictionary<string, SoundBus> m_buses = [];
    private readonly Dictionary<string, Sound> m_sounds = [];
    private readonly Dictionary<string, string[]> m_choices = [];
    private readonly Random m_random = new(3);
    private readonly float[] m_unheard = new float[SoundMixer.SampleRate / 10 * 2];
    private SoundDevice? m_device;
    private bool m_paused;

    /// <summary>Reads the definitions of a folder and starts to render them in the background.</summary>
    public Sounds(string folder)
    {
        m_buses[c_masterBus] = m_mixer.AddBus(null);
        var toRender = new List<(Sound, SoundDefinition)>();
        IReadOnlyDictionary<string, SoundDefinition> instruments = new Dictionary<string, SoundDefinition>();
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json") : [])
        {
            var group = Path.GetFileNameWithoutExtension(file);
            var definitions = JsonSerializer.Deserialize(File.ReadAllBytes(file), SoundJson.Default.DictionaryStringSoundDefinition)!;
            if (group == c_instruments)
                instruments = definitions;
            else
                toRender.AddRange(definitions.Select(entry => (Register(group, entry.Key, entry.Value), entry.Value)));
        }
        Ready = Task.Run(() => Render(toRender, new Synthesiser(instruments)));
    }

    /// <summary>Ends when every sound can be heard. One-shots that come earlier are silent, loops set in late.</summary>
    public Task Ready { get; }

    /// <summary>True when a sound card takes the sound; without one everything runs on unheard.</summary>
    public bool HasDevice => m_device != null;

    /// <summary>Holds all sounds where they are, for a minimised window or a sleeping computer.</summary>
    public bool Paused
    {
        get => m_paused;
        set
        {
            if (m_paused == value)
                return;
            m_paused = value;
            m_device?.SetPaused(value);
        }
    }

    internal SoundMixer Mixer => m_mixer;

    internal IReadOnlyDictionary<string, Sound> All => m_sounds;

    /// <summary>Sends the sound to the computer's sound card, when there is one that can be opened.</summary>
    public void OpenDevice() => m_device ??= SoundDevice.TryOpen(m_mixer);

    /// <summary>True when the path plays something.</summary>
    public bool Has(string path) => m_sounds.ContainsKey(path) || m_choices.ContainsKey(path);

    /// <summary>Plays a sound once. An empty or unknown path is silent.</summary>
    public void Play(string? path, float pitch = 1)
    {
        if (!m_paused && Find(path) is { } sound)
            m_mixer.Play(sound, pitch: Stray(sound, pitch));
    }

    /// <summary>Plays a sound over and over until the returned handle stops it. An empty or unknown path gives a handle that has ended.</summary>
    public PlayingSound PlayLooping(string? path, float fadeInSeconds = 0)
    {
        var playing = new PlayingSound();
        if (Find(path) is { } sound)
            m_mixer.Play(sound, playing, fadeIn: fadeInSeconds);
        else
            playing.End();
        return playing;
    }

    /// <summary>The bus of a path such as "bus:/Music"; buses nest as their paths do, and "bus:/" is above all.</summary>
    public SoundBus Bus(string path)
    {
        if (m_buses.TryGetValue(path, out var bus))
            return bus;
        var above = path.LastIndexOf('/');
        var parent = above <= c_masterBus.Length - 1 ? c_masterBus : path[..above];
        return m_buses[path] = m_mixer.AddBus(Bus(parent));
    }

    /// <summary>Call once a frame: without a device, this is what makes sounds go on and end.</summary>
    public void Update(double seconds)
    {
        if (m_device != null || m_paused)
            return;
        var samples = (int)(Math.Clamp(seconds, 0, c_longestCatchUp) * SoundMixer.SampleRate) * 2;
        for (; samples > 0; samples -= m_unheard.Length)
            m_mixer.Mix(m_unheard.AsSpan(0, Math.Min(samples, m_unheard.Length)));
    }

    public void Dispose()
    {
        m_device?.Dispose();
        m_device = null;
    }

    private static void Render(List<(Sound Sound, SoundDefinition Definition)> sounds, Synthesiser synthesiser)
    {
        // Tunes take longest to render and are wanted last.
        foreach (var (sound, definition) in sounds.OrderBy(entry => entry.Definition.Loops))
            sound.Samples = synthesiser.Render(definition);
    }

    private Sound Register(string group, string name, SoundDefinition definition)
    {
        var path = $"{group}/{name}";
        if (definition.OneOf.Length > 0)
            m_choices[path] = Array.ConvertAll(definition.OneOf, choice => $"{group}/{choice}");
        return m_sounds[path] = new Sound(Bus(definition.Bus))
        {
            AtOnce = definition.AtOnce,
            Gap = definition.Gap,
            Vary = definition.Vary,
        };
    }

    private Sound? Find(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        if (m_choices.TryGetValue(path, out var choices))
            path = choices[m_random.Next(choices.Length)];
        return m_sounds.GetValueOrDefault(path);
    }

    private float Stray(Sound sound, float pitch) => pitch * (1 + sound.Vary * (m_random.NextSingle() * 2 - 1));
}
