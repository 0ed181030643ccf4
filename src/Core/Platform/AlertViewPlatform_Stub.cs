namespace CrumbClub.Core;

/// <summary>Shows nothing and never answers: for programs that run without anyone watching.</summary>
public sealed class AlertViewPlatform_Stub : IAlertViewPlatform
{
    public void Initialise(Action<int> respond)
    {
    }

    public void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways)
    {
    }

    public bool IsVisible() => false;

    public void Hide()
    {
    }
}
