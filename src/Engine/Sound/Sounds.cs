using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;

namespace CrumbClub.Engine;

/// <summary>All that can be heard, by path: "food/bite" is the sound "bite" of food.json. Called from the main thread.</summary>
public sealed class Sounds : IDisposable
{
    private const string c_masterBus = "bus:/";
    private const string c_instruments = "instruments";
    private const double c_longestCatchUp = 2;
    private const double c_restBetweenLooks = 2;

    private readonly SoundMixer m_mixer = new();
    private readonly Dictionary<string, SoundBus> m_buses = [];
    private readonly ConcurrentDictionary<string, Sound> m_sounds = new();
    private readonly ConcurrentDictionary<string, string[]> m_choices = new();
    private readonly ConcurrentQueue<(string Path, string Recipe, Sound Sound, SoundDefinition Definition)> m_toRender = new();
    private volatile string m_instrumentRecipe = "";
    private volatile Dictionary<string, SoundDefinition> m_instruments = [];
    private readonly Random m_random = new(3);
    private readonly Restraint m_restraint = new();
    private readonly float[] m_unheard = new float[SoundMixer.SampleRate / 10 * 2];
    private SoundDevice? m_device;
    private bool m_wantsDevice;
    private bool m_hadDevice;
    private bool m_paused;
    private double m_now;
    private double m_nextLook;

    /// <summary>Raised for each sound that is to play, with its path.</summary>
    public event Action<string>? Asked;

    public Sounds() => m_buses[c_masterBus] = m_mixer.AddBus(null);

    /// <summary>Holds all sounds where they are, for a minimised window or a sleeping computer.</summary>
    public bool Paused
    {
        get => m_paused;
        set
        {
            if (m_paused == value)
                return;
            m_paused = value;
            // Even a silent device keeps the processor awake.
            if (value)
                CloseDevice();
            else if (m_wantsDevice)
                OpenDevice();
        }
    }

    /// <summary>Receives the samples that a sound card would play, while none is open: left and right in turn.</summary>
    public Action<ReadOnlySpan<float>>? Listener { get; set; }

    /// <summary>How many sounds are heard together now.</summary>
    public int Sounding => m_mixer.Sounding;

    internal SoundMixer Mixer => m_mixer;

    internal IReadOnlyDictionary<string, Sound> All => m_sounds;

    /// <summary>Reads a bank, on any thread. Its sounds stay silent until they are rendered.</summary>
    public void Load(ISoundBank bank)
    {
        var (definitions, recipe) = Read(bank);
        if (bank.Name == c_instruments)
        {
            (m_instruments, m_instrumentRecipe) = (definitions, recipe);
            return;
        }

        foreach (var (name, definition) in definitions)
        {
            var sound = m_sounds[$"{bank.Name}/{name}"] = MakeSound(definition);
            m_toRender.Enqueue(($"{bank.Name}/{name}", recipe, sound, definition));
            if (definition.OneOf.Length > 0)
                m_choices[$"{bank.Name}/{name}"] = Array.ConvertAll(definition.OneOf, choice => $"{bank.Name}/{choice}");
        }
    }

    /// <summary>
    /// Renders what was loaded, which takes a while; any thread may do it. Loops that were started before begin to sound
    /// then. Finished sounds are kept in the cache folder, if there is one.
    /// </summary>
    public void Render(string? cacheFolder = null)
    {
        var cache = cacheFolder is null ? null : new SoundCache(cacheFolder);
        var synthesiser = new Synthesiser(m_instruments);
        while (m_toRender.TryDequeue(out var next))
        {
            var recipe = $"{next.Path} {next.Recipe} {m_instrumentRecipe}";
            if (cache?.Read(next.Path, recipe) is { } finished)
            {
                next.Sound.Samples = finished;
                continue;
            }
            var samples = new PackedSamples(synthesiser.Render(next.Definition));
            next.Sound.Samples = samples;
            cache?.Write(next.Path, recipe, samples);
        }
    }

    /// <summary>Forgets the sounds of a bank. Those that play go on to their end.</summary>
    public void Unload(string bank)
    {
        foreach (var path in m_sounds.Keys.Where(path => path.StartsWith(bank + '/', StringComparison.Ordinal)))
        {
            m_sounds.TryRemove(path, out _);
            m_choices.TryRemove(path, out _);
        }
    }

    /// <summary>Sends the sound to the computer's sound card, when there is one that can be opened.</summary>
    public void OpenDevice()
    {
        m_wantsDevice = true;
        if (m_paused || m_device != null)
            return;
        m_device = SoundDevice.TryOpen(m_mixer);
        m_hadDevice |= m_device != null;
        m_nextLook = m_now + c_restBetweenLooks;
    }

    /// <summary>Whether a sound has been loaded and rendered.</summary>
    public bool IsReady(string path) => m_sounds.TryGetValue(path, out var sound) && sound.Samples is not null;

    /// <summary>Plays a sound once. An empty or unknown path is silent.</summary>
    public void Play(string? path, float pitch = 1)
    {
        if (!m_paused && Find(path) is { } sound)
            m_mixer.Play(sound, pitch: pitch * Stray(sound.Vary), volume: m_restraint.VolumeOf(path!, m_now) * Stray(sound.Vary));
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

    /// <summary>Lets a source be heard through a bus, from now on.</summary>
    public void Add(ISoundSource source, string bus) => m_mixer.Add(source, Bus(bus));

    /// <summary>The bus of a path such as "bus:/Music"; buses nest as their paths do, and "bus:/" is above all.</summary>
    public SoundBus Bus(string path)
    {
        // Definitions ask for their buses from the background.
        lock (m_buses)
        {
            if (m_buses.TryGetValue(path, out var bus))
                return bus;
            var above = path.LastIndexOf('/');
            var parent = above <= c_masterBus.Length - 1 ? c_masterBus : path[..above];
            return m_buses[path] = m_mixer.AddBus(Bus(parent));
        }
    }

    /// <summary>Call once a frame: without a device, this is what makes sounds go on and end.</summary>
    public void Update(double seconds)
    {
        m_now += seconds;
        if (m_hadDevice && !m_paused && m_now >= m_nextLook)
            KeepDevice();
        if (m_device != null || m_paused)
            return;
        var samples = (int)(Math.Clamp(seconds, 0, c_longestCatchUp) * SoundMixer.SampleRate) * 2;
        for (; samples > 0; samples -= m_unheard.Length)
        {
            var mix = m_unheard.AsSpan(0, Math.Min(samples, m_unheard.Length));
            m_mixer.Mix(mix, isHeard: Listener is not null);
            Listener?.Invoke(mix);
        }
    }

    public void Dispose() => CloseDevice();

    /// <summary>Opens the device again after a restart of the system's sound server.</summary>
    private void KeepDevice()
    {
        m_nextLook = m_now + c_restBetweenLooks;
        if (m_device?.StillPlays() == true)
            return;
        CloseDevice();
        OpenDevice();
    }

    private void CloseDevice()
    {
        m_device?.Dispose();
        m_device = null;
    }

    /// <summary>The bank's definitions, and a digest of its file.</summary>
    private static (Dictionary<string, SoundDefinition> Definitions, string Recipe) Read(ISoundBank bank)
    {
        var file = bank.Open();
        try
        {
            using var text = new MemoryStream();
            file.CopyTo(text);
            text.Position = 0;
            var recipe = Convert.ToHexString(SHA256.HashData(text));
            text.Position = 0;
            return (JsonSerializer.Deserialize(text, SoundJson.Default.DictionaryStringSoundDefinition)!, recipe);
        }
        finally
        {
            bank.Close(file);
        }
    }

    private Sound MakeSound(SoundDefinition definition) => new(Bus(definition.Bus))
    {
        AtOnce = definition.AtOnce,
        Gap = definition.Gap,
        Vary = definition.Vary
    };

    private Sound? Find(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        Asked?.Invoke(path);
        if (m_choices.TryGetValue(path, out var choices))
            path = choices[m_random.Next(choices.Length)];
        if (m_sounds.TryGetValue(path, out var sound))
            return sound;
        EngineLog.Warning($"There is no sound \"{path}\".");
        return null;
    }

    private float Stray(float share) => 1 + share * (m_random.NextSingle() * 2 - 1);
}
