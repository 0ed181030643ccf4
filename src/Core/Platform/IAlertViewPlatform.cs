namespace CrumbClub.Core;

/// <summary>Shows an alert on this platform.</summary>
public interface IAlertViewPlatform
{
    /// <summary>Sets the callback that is called on the main thread with the index of the pressed button: 0, 1 or 2.</summary>
    void Initialise(Action<int> respond);

    /// <summary>Buttons that are null are left out.</summary>
    void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways);

    bool IsVisible();

    void Hide();
}
