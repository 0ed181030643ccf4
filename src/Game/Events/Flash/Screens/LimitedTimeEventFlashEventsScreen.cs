using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The coins in the air, and a button at the side with the time for which they fall.</summary>
public sealed class LimitedTimeEventFlashEventsScreen : ScreenBase
{
    private const float c_swellSeconds = 0.5f;
    private const float c_fallingCoinSize = 108;

    private long m_lastTotalSeconds = -1;

    public LimitedTimeEventFlashEventsPopup Popup { get; set; } = null!;

    public UberButton IconButton { get; set; } = null!;

    public GameText Time { get; set; } = null!;

    /// <summary>On the button.</summary>
    public Image Picture { get; set; } = null!;

    /// <summary>Those that lie still.</summary>
    public List<Image> Coins { get; } = [];

    /// <summary>What every rain of the screen lets fall.</summary>
    public Sprite[] FallingCoin { get; } = [FindCoin(c_fallingCoinSize)];

    /// <summary>Where the button returns to when the screen closes.</summary>
    public SceneObject IconButtonStartParent { get; set; } = null!;

    private static LimitedTimeEventFlashEventManager Manager => LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager;

    public void OpenPopup() => OpenPopup(isAsked: true);

    public override void CloseScreen()
    {
        if (Popup.IsOpen())
            Popup.CloseScreen();
        base.CloseScreen();
    }

    protected override void AddEvents()
    {
        IconButton.OnButtonPressed += OpenPopup;
        App.GameEventManager.OnModeChangeFinished += OnModeChangeFinished;
        SideButtonScreen.Instance?.AddButton(IconButton.Object, SideButtonScreen.Side.Right, forceToTop: false);
    }

    protected override void RemoveEvents()
    {
        IconButton.OnButtonPressed -= OpenPopup;
        App.GameEventManager.OnModeChangeFinished -= OnModeChangeFinished;
        SideButtonScreen.Instance?.RemoveButton(IconButton.Object, IconButtonStartParent);
        // The whole game may be closing.
        LimitedTimeEventsManager.Instance?.LimitedTimeEventFlashEventManager.RegisterScreen(null);
    }

    protected override void RefreshScreen()
    {
        Manager.RegisterScreen(this);
        ShowCoins();
        StartSequence(LeaveWithTheCoins());
        if (SceneStateManager.Instance is not { IsLoadingInitialScenes: false } screens)
            return;
        Stage.Motions.Play(IconButton, c_swellSeconds, way => IconButton.Transform.ScaleTo(0.6f + 0.4f * way), Easing.OutBack);
        StartSequence(WaitForPopup(screens));
    }

    protected override void OnUpdate()
    {
        var left = (long)Math.Max(0, Manager.GetTimeRemaining());
        if (left == m_lastTotalSeconds)
            return;
        m_lastTotalSeconds = left;
        Time.Text = UtilStringFormator.FormatTime(left, Time.Colour);
        if (Popup.IsOpen())
            Popup.UpdateTimeRemaining(left);
    }

    private static Sprite FindCoin(float size) => UICurrencyValue.GetSprite(CurrencyType.Soft, size)!;

    /// <summary>A shower goes on when the player joins or leaves a party, which has coins of its own.</summary>
    private void OnModeChangeFinished(ModeType type, ModeType previousMode) => ShowCoins();

    private void ShowCoins()
    {
        FallingCoin[0] = FindCoin(c_fallingCoinSize);
        foreach (var coin in Coins)
            coin.Sprite = FindCoin(coin.Rect.Size.X);
        var buff = Manager.CurrentLimitedTimeEventFlashEvent?.GetBuffDefinition();
        Picture.Sprite = VisualDatabasesManager.Instance!.GetIconByID(buff?.IconID ?? "") ?? FindCoin(Picture.Rect.Size.X);
    }

    private void OpenPopup(bool isAsked)
    {
        if (Manager.CurrentLimitedTimeEventFlashEvent is null || Popup.IsOpen())
            return;
        Popup.OpensUnasked.Enabled = !isAsked;
        Popup.OpenScreen();
    }

    /// <summary>Closes the screen when the event is over. That may happen while the scene is still loading.</summary>
    private IEnumerator LeaveWithTheCoins()
    {
        yield return Wait.Until(() =>
            Manager.CurrentLimitedTimeEventFlashEvent is null && SceneStateManager.Instance!.IsSceneLoaded(SceneName));
        CloseScreen();
    }

    private IEnumerator WaitForPopup(SceneStateManager screens)
    {
        while (!screens.AllClosableScreensClosed)
            yield return null;
        OpenPopup(isAsked: false);
    }
}
