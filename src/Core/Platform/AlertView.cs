using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>An alert with a title, a message and up to three buttons. Once its parent is destroyed, responses are ignored.</summary>
public sealed class AlertView
{
    internal static readonly int AlertViewCategory = ConsoleLog.CreateCategory("AlertView");

    private readonly SceneObject m_parentObject;
    private readonly IAlertViewPlatform m_alertView;

    public AlertView(SceneObject parentObject)
    {
        m_parentObject = parentObject;
        m_alertView = CreatePlatform();
        m_alertView.Initialise(OnAlertResponse);
    }

    /// <summary>Raised with the index of the pressed button: 0, 1 or 2.</summary>
    public event Action<int>? ButtonPressed;

    /// <summary>Creates the platform part of each new alert: the system's dialog boxes unless the game has its own.</summary>
    public static Func<IAlertViewPlatform> CreatePlatform { get; set; } = static () => new AlertViewPlatform_Desktop();

    public void Show(string title, string message, string button0, string? button1 = null, string? button2 = null) =>
        m_alertView.Show(title, message, button0, button1, button2, displayAlways: false);

    public void ShowAlways(string title, string message, string button0) =>
        m_alertView.Show(title, message, button0, null, null, displayAlways: true);

    public bool IsVisible() => m_alertView.IsVisible();

    public void Hide() => m_alertView.Hide();

    /// <summary>Delivers a reply; one that is no button's index is only logged.</summary>
    public void OnResponseCode(int responseCode)
    {
        if (responseCode is >= 0 and <= 2)
            ButtonPressed?.Invoke(responseCode);
        else
            Log.Info(AlertViewCategory, "Unrecognised AlertView Response Code: {0}", responseCode);
    }

    private void OnAlertResponse(int response)
    {
        Log.Info(AlertViewCategory, "OnAlertResponse");
        if (m_parentObject != null)
            OnResponseCode(response);
    }
}
