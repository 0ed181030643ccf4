using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>Mutes the music while another program plays some. Checks whenever the game regains focus.</summary>
public sealed class SystemAudioManager : SceneSingleton<SystemAudioManager>
{
    public ISystemAudio AudioPlatform { get; set; } = new SystemAudioStub();

    protected override void OnWake()
    {
        base.OnWake();
        FetchCurrentState();
    }

    protected override void OnEnable()
    {
        Stage.Notices.Focused += OnFocused;
        Stage.Notices.Paused += OnPaused;
    }

    protected override void OnDisable()
    {
        Stage.Notices.Focused -= OnFocused;
        Stage.Notices.Paused -= OnPaused;
    }

    private void OnFocused(bool hasFocus)
    {
        if (hasFocus)
            FetchCurrentState();
    }

    private void OnPaused(bool isPaused) => OnFocused(!isPaused);

    private void FetchCurrentState() => AudioManager.Instance.SystemMusicPlays = AudioPlatform.IsSystemMusicPlaying;
}
