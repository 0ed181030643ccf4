using CrumbClub.Engine;
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Interface;

/// <summary>
/// For a popup or button that appears by itself, while the player may be clicking to feed the cat. It ignores presses until
/// the player has paused, and its buttons look pale meanwhile.
/// </summary>
public sealed class OpensUnasked : Component
{
    /// <summary>Clicks that follow each other faster belong together. Many players click only twice a second.</summary>
    public const double SecondsOfPause = 1;

    private const double c_secondsToNotice = 0.8;

    private CanvasGroup m_controls = null!;
    private double m_readyAt;

    /// <summary>It takes no press yet.</summary>
    public bool IsWaiting => IsActiveAndEnabled && !m_controls.IsInteractable;

    protected override void OnWake() => m_controls = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();

    protected override void OnEnable()
    {
        m_controls.IsInteractable = false;
        m_readyAt = Stage.Time.RealNow + c_secondsToNotice;
    }

    protected override void OnDisable() => m_controls.IsInteractable = true;

    protected override void OnUpdate()
    {
        if (m_controls.IsInteractable)
            return;
        var now = Stage.Time.RealNow;
        if (IsMet())
            m_readyAt = now + SecondsOfPause;
        m_controls.IsInteractable = now >= m_readyAt;
    }

    /// <summary>
    /// Whether a click or key that feeds the cat might be the next to press it: any for a popup, since the hand may move a
    /// little, but for a button only a click on it.
    /// </summary>
    private bool IsMet()
    {
        var input = Stage.Input;
        if (Object.Get<UberButton>() is null)
            return ClickerInput.IsBiting(input);
        foreach (var press in input.Presses)
        {
            var met = press.Target;
            while (met is not null && met != Object)
                met = met.Parent;
            if (met is not null)
                return true;
        }
        return false;
    }
}
