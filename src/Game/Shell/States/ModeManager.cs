namespace CrumbClub.Game.Shell;

/// <summary>Knows which mode is played.</summary>
public sealed class ModeManager : SingletonInstance<ModeManager>
{
    /// <summary>The mode being played; the main mode while there is no manager yet.</summary>
    public static ModeType Current => Instance?.CurrentModeType ?? ModeType.MainMode;

    public ModeType CurrentModeType { get; private set; }

    public bool IsChangingModes { get; private set; }
}
