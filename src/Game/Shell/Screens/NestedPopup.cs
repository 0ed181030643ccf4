using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>A popup inside another screen: it is shown and hidden, and is up only while it is shown.</summary>
public abstract class NestedPopup : ScreenBase
{
    /// <summary>The popup still shrinks, but counts as closed.</summary>
    private Motion? m_closing;
    private bool m_isRegistered;

    protected NestedPopup() => (SceneName, IsClosable) = (SceneName.NestedPopup, true);

    /// <summary>What is shown and hidden; the popup's own object unless set.</summary>
    public SceneObject? Parent { get; set; }

    /// <summary>A closed popup on a panel of its own, which lies over a veil and bears a title.</summary>
    public static (T Popup, SceneObject Panel) CreateOnPanel<T>(SceneObject canvas, float x, float y, float width, float height,
        string header, bool canClose = true) where T : NestedPopup, new()
    {
        var pieces = Kit.Popup(canvas, x, y, width, height, header, canClose);
        pieces.Root.SetActive(false);
        var popup = CreateFor<T>(pieces.Root);
        popup.HeaderText = pieces.Header;
        return (popup, pieces.Panel);
    }

    /// <summary>Creates a popup beside the object that it shows and hides, so that it receives events while that is inactive.</summary>
    public static T CreateFor<T>(SceneObject shown) where T : NestedPopup, new()
    {
        var popup = Kit.Area(shown.Parent!, 0, 0, 0, 0, typeof(T).Name).Add<T>();
        popup.Parent = shown;
        return popup;
    }

    public SceneObject GetPopupParent() => Parent == null ? Object : Parent;

    public bool IsOpen() => GetPopupParent().ActiveSelf && m_closing is not { IsPlaying: true };

    public virtual void OpenScreen()
    {
        if (IsOpen())
            return;
        if (m_closing is { IsPlaying: true })
        {
            m_closing.Stop();
            GetPopupParent().SetActive(false);
        }

        GetPopupParent().SetActive(true);
        m_isRegistered = true;
        RegisterScreen();
        RefreshPopupUI();
        OnScreenOpened();
    }

    public override void CloseScreen()
    {
        if (!IsOpen())
            return;
        OnScreenClosed();
        if (GetPopupParent().GetInChildren<ScreenAnimation>() is { } animation)
            m_closing = animation.Close().Then(() => GetPopupParent().SetActive(false));
        else
            GetPopupParent().SetActive(false);
        // Clear the flag first: a listener may open the popup again at once.
        m_isRegistered = false;
        UnregisterScreen();
    }

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void OnEnable()
    {
    }

    protected override void OnDisable()
    {
    }

    /// <summary>The popup's scene may be destroyed while the popup is open.</summary>
    protected override void OnDestroy()
    {
        if (m_isRegistered)
            UnregisterScreen();
    }

    protected virtual void RefreshPopupUI()
    {
    }

    protected virtual void OnScreenOpened()
    {
    }

    protected virtual void OnScreenClosed()
    {
    }
}
