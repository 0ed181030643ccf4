using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>
/// Alerts as popups of the game. The system's own boxes speak where there is no game to show them: before it has
/// screens, and when it ends. They hold up the whole game, so that nobody could close it.
/// </summary>
public sealed class GameAlert : IAlertViewPlatform
{
    private readonly AlertViewPlatform_Desktop m_system = new();
    private Action<int>? m_respond;
    private AlertPopup? m_popup;

    public void Initialise(Action<int> respond)
    {
        m_respond = respond;
        m_system.Initialise(respond);
    }

    public void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways)
    {
        Hide();
        if (Stage.Current.Notices.IsQuitAsked || SceneStateManager.Instance is null)
        {
            m_system.Show(title, message, button0, button1, button2, displayAlways);
            return;
        }
        m_popup = displayAlways
            ? AlertPopup.CreateForUpdate(title, message, button0)
            : AlertPopup.Create(title, message, button0, button1, button2);
        m_popup.Answered += button => m_respond?.Invoke(button);
        m_popup.OpenScreen();
    }

    public bool IsVisible() => m_system.IsVisible() || (m_popup != null && m_popup.IsOpen());

    public void Hide()
    {
        m_system.Hide();
        if (m_popup != null)
            m_popup.CloseScreen();
    }
}
