using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>The shop behind its tab, with the popups of all purchases. It is there for the whole run, mostly closed.</summary>
public sealed class StoreScreen : ScreenBase
{
    private const BottomBarButtonType c_tab = BottomBarButtonType.StoreTab;
    private const float c_slideSeconds = 0.24f;
    private const float c_slideWay = 900;

    private bool m_isOpen;

    [field: ThreadStatic]
    public static StoreScreen? Instance { get; private set; }

    /// <summary>Everything that the tab shows and hides.</summary>
    public SceneObject Page { get; set; } = null!;

    public StorePopup StorePopup { get; set; } = null!;

    public CatVisualSetupUI ShopkeeperCat { get; set; } = null!;

    internal BuyConfirmPopup BuyConfirm { get; set; } = null!;

    internal BuyThanksPopup BuyThanks { get; set; } = null!;

    internal BuyFailedPopup BuyFailed { get; set; } = null!;

    internal FriendBundlePopup FriendBundle { get; set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        Page.SetActive(false);
    }

    /// <summary>Opens the tab for the player, if it isn't open.</summary>
    public void Open()
    {
        if (!m_isOpen)
            App.UIEventManager.BottomBarButtonForcePressed(c_tab);
    }

    public override bool BackButtonPressed()
    {
        if (!m_isOpen)
            return false;
        Close();
        App.UIEventManager.BottomBarScreenClosed(c_tab);
        return true;
    }

    protected override void OnWake() => Instance = this;

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    /// <summary>A section in each frame, as soon as the kitchen is open.</summary>
    protected override void OnUpdate()
    {
        if (SceneStateManager.Instance is { IsLoadingInitialScenes: false, IsLoadingOrUnloadingScene: false })
            StorePopup.BuildNext();
    }

    protected override void AddEvents() => App.UIEventManager.OnBottomBarButtonPressed += OnBottomBarButtonPressed;

    protected override void RemoveEvents() => App.UIEventManager.OnBottomBarButtonPressed -= OnBottomBarButtonPressed;

    private void OnBottomBarButtonPressed(BottomBarButtonType type)
    {
        if (type == c_tab && !m_isOpen)
            Show();
        else
            Close();
    }

    private void Show()
    {
        m_isOpen = true;
        StorePopup.BuildAll();
        Page.SetActive(true);
        Page.Rect.SetTop(c_slideWay);
        Page.Rect.DoTop(0, c_slideSeconds, ease: Easing.OutCubic);
        ShopkeeperCat.Get<ClipPlayer>()!.CrossFade(CatClips.Cheer, 0.06f);
        SceneStateManager.Instance!.ToggleBottomMenu(true, c_tab);
        App.GameEventManager.SceneOpen(SceneName.NestedPopup);
    }

    private void Close()
    {
        if (m_isOpen)
            App.UIEventManager.NotifyBottomBarScreenClosed(c_tab);
        Page.SetActive(false);
        m_isOpen = false;
        // The press that closes this page may have opened another one already.
        if (SceneStateManager.Instance!.CurrentlyOpenBottomMenu() == c_tab)
            SceneStateManager.Instance.ToggleBottomMenu(false, c_tab);
    }
}
