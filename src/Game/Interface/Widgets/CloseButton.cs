using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Interface;

/// <summary>Makes a button do what the back key does.</summary>
public sealed class CloseButton : Component
{
    private UberButton? m_button;

    public UberButton? Button
    {
        get => m_button;
        set
        {
            Unfollow();
            m_button = value;
            if (IsActiveAndEnabled)
                Follow();
        }
    }

    protected override void OnEnable() => Follow();

    protected override void OnDisable() => Unfollow();

    private static void GoBack() => SceneStateManager.Instance?.BackButtonPressed(allowScreensToConsume: true);

    private void Follow()
    {
        if (m_button != null)
            m_button.OnButtonPressed += GoBack;
    }

    private void Unfollow()
    {
        if (m_button != null)
            m_button.OnButtonPressed -= GoBack;
    }
}
