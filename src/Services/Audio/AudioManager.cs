using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Plays the game's sounds by their paths. Without an output, and for an unknown path, it stays silent.</summary>
public static class AudioManager
{
    private const string c_music = "music/cosy";

    [ThreadStatic]
    private static Sounds? s_output;

    [ThreadStatic]
    private static PlayingSound? s_music;

    /// <summary>What the game is heard through; none in a test.</summary>
    public static Sounds? Output
    {
        get => s_output;
        set => s_output = value;
    }

    /// <summary>Starts the tune of the game, from its beginning.</summary>
    public static void StartMusic()
    {
        s_music?.Stop();
        s_music = PlayLooping(c_music);
    }

    public static void PlayOneShot(string? eventString) => s_output?.Play(eventString);

    public static PlayingSound? PlayLooping(string? eventString) => s_output?.PlayLooping(eventString);

    public static void StopLooping(PlayingSound? handle, bool allowFadeout) => handle?.Stop(allowFadeout ? 0.4f : 0);
}
