using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>
/// The game's sound: plays effects by their paths and the music by its areas, and keeps the player's volumes. Without an output,
/// and for an unknown path, it stays silent.
/// </summary>
public sealed partial class AudioManager
{
    private const string MUSIC_BUS_PATH = "bus:/Music";
    private const string SFX_BUS_PATH = "bus:/SFX";
    private const string c_musicVolume = "MusicVolume";
    private const string c_sfxVolume = "SFXVolume";
    private const string c_musicMute = "MusicMute";
    private const string c_sfxMute = "SFXMute";

    [ThreadStatic]
    private static AudioManager? s_instance;

    private readonly Sounds? m_output;
    private readonly MusicPlayer? m_music;
    private float m_musicVolume = 1;
    private float m_sfxVolume = 1;
    private bool m_musicMute;
    private bool m_sfxMute;
    private bool m_systemMusicMuteOverride;
    private bool m_isInterrupted;

    public AudioManager(Sounds? output = null, MusicPlayer? music = null)
    {
        m_output = output;
        m_music = music;
        if (music != null)
            output?.Add(music, MUSIC_BUS_PATH);
    }

    /// <summary>The audio manager of this thread; a silent one unless set.</summary>
    public static AudioManager Instance
    {
        get => s_instance ??= new AudioManager();
        set => s_instance = value;
    }

    public float MusicVolume => m_musicVolume;

    public float SFXVolume => m_sfxVolume;

    public bool MusicMute => m_musicMute;

    public bool SFXMute => m_sfxMute;

    private bool HearsMusic => m_musicVolume > 0 && !(m_musicMute || m_systemMusicMuteOverride || m_isInterrupted);

    /// <summary>Mutes the music while another sound needs attention, without changing the player's settings.</summary>
    public bool IsInterrupted
    {
        get => m_isInterrupted;
        set
        {
            if (m_isInterrupted == value)
                return;
            m_isInterrupted = value;
            ApplyMusicMute();
        }
    }

    /// <summary>Holds the music back while another program plays some.</summary>
    public bool SystemMusicPlays
    {
        get => m_systemMusicMuteOverride;
        set
        {
            m_systemMusicMuteOverride = value;
            ApplyMusicMute();
        }
    }

    /// <summary>Whether the sound has been rendered and can play now; right after the start most can't.</summary>
    public static bool CanPlay(string eventString) => Instance.m_output?.IsReady(eventString) == true;

    public static void PlayOneShot(string? eventString) => Instance.m_output?.Play(eventString);

    public static PlayingSound? PlayLooping(string? eventString) => Instance.m_output?.PlayLooping(eventString);

    public static void StopLooping(PlayingSound? handle, bool allowFadeout) => handle?.Stop(allowFadeout ? 0.4f : 0);

    /// <summary>Sets the volume, from 0 to 1.</summary>
    public void SetMusicVolume(float volume) => SetVolume(ref m_musicVolume, volume, MUSIC_BUS_PATH);

    public void SetSFXVolume(float volume) => SetVolume(ref m_sfxVolume, volume, SFX_BUS_PATH);

    public void SetMusicMute(bool mute)
    {
        m_musicMute = mute;
        ApplyMusicMute();
    }

    public void SetSFXMute(bool mute)
    {
        m_sfxMute = mute;
        SetMute(mute, SFX_BUS_PATH);
    }

    /// <summary>Writes the settings into the store, without saving it to disk.</summary>
    public void Save(KeyValueSave store)
    {
        store.SetFloat(c_musicVolume, m_musicVolume);
        store.SetFloat(c_sfxVolume, m_sfxVolume);
        store.SetBool(c_musicMute, m_musicMute);
        store.SetBool(c_sfxMute, m_sfxMute);
    }

    /// <summary>Takes the settings from a store; what it lacks stays as it is.</summary>
    public void Load(KeyValueSave store)
    {
        SetMusicVolume(store.GetFloat(c_musicVolume, m_musicVolume));
        SetSFXVolume(store.GetFloat(c_sfxVolume, m_sfxVolume));
        SetMusicMute(store.GetBool(c_musicMute, m_musicMute));
        SetSFXMute(store.GetBool(c_sfxMute, m_sfxMute));
    }

    private void SetVolume(ref float field, float newVolume, string busPath)
    {
        // A damaged store may hold NaN, which Math.Clamp lets through.
        field = float.IsNaN(newVolume) ? 1 : Math.Clamp(newVolume, 0, 1);
        if (m_output != null)
            m_output.Bus(busPath).Volume = field;
    }

    private void SetMute(bool isMute, string busPath)
    {
        if (m_output != null)
            m_output.Bus(busPath).Muted = isMute;
    }

    private void ApplyMusicMute() => SetMute(m_musicMute || m_systemMusicMuteOverride || m_isInterrupted, MUSIC_BUS_PATH);
}
