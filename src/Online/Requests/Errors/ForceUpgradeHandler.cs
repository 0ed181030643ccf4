using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Shows an alert that this version of the game is too old, with a link to a newer one.</summary>
public class ForceUpgradeHandler : SceneSingleton<ForceUpgradeHandler>, IErrorConsumer<Error>
{
    private AlertView? m_alertView;

    public virtual string Title { get; set; } = "";

    public virtual string Body { get; set; } = "";

    public virtual string Button { get; set; } = "";

    /// <summary>Where the button leads.</summary>
    public virtual string URL { get; set; } = "";

    protected bool IsShown => m_alertView is not null && m_alertView.IsVisible();

    public virtual async Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        if (m_alertView is null)
        {
            m_alertView = new AlertView(Object);
            m_alertView.ButtonPressed += OnButtonPressed;
        }
        if (!IsShown)
            m_alertView.ShowAlways(Title, Body, Button);
        await Task.Yield();
        return ErrorResponses.Fatal;
    }

    protected virtual void OnButtonPressed(int button) => Stage.Window?.OpenUrl(URL);
}
