namespace CrumbClub.Game.Interface;

/// <summary>How screens open, for all of them together.</summary>
public sealed class ScreenAnimationDatabase
{
    public List<ScreenAnimationSetting> Settings { get; init; } = [];

    public ScreenAnimationSetting? GetScreenAnimationSetting(ScreenAnimationType type) =>
        Settings.Find(setting => setting.ScreenAnimationType == type);
}
