using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The shop behind its tab, with the popups of all purchases. It is there for the whole run, mostly closed.</summary>
public sealed class StoreScreen : ScreenBase
{
    public static StoreScreen? Instance => ScreenInstance<StoreScreen>.Current;

    public TabSheet Page { get; set; } = null!;

    public StorePopup StorePopup { get; set; } = null!;

    public CatVisualSetupUI ShopkeeperCat { get; set; } = null!;

    internal BuyConfirmPopup BuyConfirm { get; set; } = null!;

    internal BuyThanksPopup BuyThanks { get; set; } = null!;

    internal BuyFailedPopup BuyFailed { get; set; } = null!;

    internal FriendBundlePopup FriendBundle { get; set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        Page.Hide();
    }

    /// <summary>Opens the tab for the player, if it isn't open.</summary>
    public void Open() => Page.Call();

    public override bool BackButtonPressed() => Page.CloseByKey();

    protected override void OnWake() => ScreenInstance<StoreScreen>.Set(this);

    /// <summary>Builds one section in each frame, once the initial screens have loaded.</summary>
    protected override void OnUpdate()
    {
        if (SceneStateManager.Instance is { IsLoadingInitialScenes: false, IsLoadingOrUnloadingScene: false })
            StorePopup.BuildNext();
    }

    protected override void AddEvents() => App.UIEventManager.OnBottomBarButtonPressed += OnBottomBarButtonPressed;

    protected override void RemoveEvents() => App.UIEventManager.OnBottomBarButtonPressed -= OnBottomBarButtonPressed;

    private void OnBottomBarButtonPressed(BottomBarButtonType type)
    {
        if (Page.IsCalledBy(type))
            Show();
        else
            Page.Close();
    }

    private void Show()
    {
        StorePopup.BuildAll();
        Page.Open(Easing.OutCubic);
        ShopkeeperCat.Get<ClipPlayer>()!.CrossFade(CatClips.Cheer, 0.06f);
        App.GameEventManager.SceneOpen(SceneName.NestedPopup);
    }
}
