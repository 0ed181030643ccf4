using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Alerts as the system's own dialog boxes.</summary>
public sealed class AlertViewPlatform_Desktop : IAlertViewPlatform
{
    private Action<int>? m_respond;
    private int m_shown;
    private bool m_isVisible;

    public void Initialise(Action<int> respond) => m_respond = respond;

    public void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways)
    {
        string?[] buttons = [button0, button1, button2];
        m_isVisible = true;
        var turn = ++m_shown;
        if (Stage.Current.Notices.IsQuitAsked)
        {
            // The game is quitting, so a posted action would never run.
            Ask(title, message, buttons);
            return;
        }

        // The dialog blocks the main thread, so it is posted to let the caller finish its frame first.
        Stage.Current.Post(() =>
        {
            if (m_isVisible && turn == m_shown)
                Ask(title, message, buttons);
        });
    }

    public bool IsVisible() => m_isVisible;

    public void Hide() => m_isVisible = false;

    private void Ask(string title, string message, string?[] buttons)
    {
        var chosen = SystemDialog.Ask(title, message, buttons.OfType<string>().ToArray());
        m_isVisible = false;
        if (chosen >= 0)
            m_respond?.Invoke(chosen);
        else
            Log.Warning(AlertView.AlertViewCategory, "Nobody answered the alert \"{0}\"", title);
    }
}
