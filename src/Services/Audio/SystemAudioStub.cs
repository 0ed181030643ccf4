namespace CrumbClub.Services;

/// <summary>For systems that don't tell what other programs play.</summary>
public sealed class SystemAudioStub : ISystemAudio
{
    public bool IsSystemMusicPlaying => false;
}
