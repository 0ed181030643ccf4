using CrumbClub.Core;

namespace CrumbClub.Game.Shell;

/// <summary>Notes what the player would be told, and never answers. Games of other threads keep their own notes.</summary>
internal sealed class HeardAlerts : IAlertViewPlatform
{
    [ThreadStatic]
    private static List<string>? s_texts;

    public static List<string> Texts => s_texts ??= [];

    public void Initialise(Action<int> respond)
    {
    }

    public void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways) =>
        Texts.Add(message);

    public bool IsVisible() => false;

    public void Hide()
    {
    }
}
