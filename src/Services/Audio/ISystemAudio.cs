namespace CrumbClub.Services;

/// <summary>What the system knows of the sound of other programs.</summary>
public interface ISystemAudio
{
    bool IsSystemMusicPlaying { get; }
}
