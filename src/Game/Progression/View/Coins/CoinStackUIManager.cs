using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Progression;

/// <summary>Keeps a button over each side of the table that has coins.</summary>
public sealed class CoinStackUIManager : SingletonInstance<CoinStackUIManager>
{
    /// <summary>One for each side, in their order.</summary>
    public List<CoinStackUI> CoinStackUIs { get; } = [];

    public void OnSectionPressed(CoinStackUI ui)
    {
        // A lesson that waits for screens to close may need the coins next, so leave them on the table.
        if (CoinStackManager.Instance is not { } table
            || TutorialSequenceManager.Instance is { IsInSequence: true, IsWaitingForScreens: true })
            return;
        if (SceneStateManager.Instance is { } screens && screens.IsBottomMenuOpen())
            table.ClaimAllCoinStacks(skipFlyingIcons: false);
        else
            table.ClaimAllCoinStacksInSection(skipFlyingIcons: false, ui.Section);
    }

    protected override void OnEnable()
    {
        for (var i = 0; i < CoinStackUIs.Count; i++)
        {
            CoinStackUIs[i].Object.SetActive(false);
            CoinStackUIs[i].SetSection(i);
        }
        foreach (var stack in CoinStackManager.Instance?.CoinStacks ?? [])
            ShowButton(stack);
        App.GameEventManager.OnCoinStackSpawned += ShowButton;
        App.GameEventManager.OnCoinStackClaimed += OnCoinStackClaimed;
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnCoinStackSpawned -= ShowButton;
        App.GameEventManager.OnCoinStackClaimed -= OnCoinStackClaimed;
    }

    protected override void OnLateUpdate()
    {
        if (CoinStackVisualManager.Instance is not { } coins || GameCamera.Instance?.Camera is not { } camera)
            return;
        for (var i = 0; i < CoinStackUIs.Count; i++)
        {
            if (coins.AreaOf(i) is { } area)
                CoinStackUIs[i].Cover(camera.WorldToCanvas(area.Min), camera.WorldToCanvas(area.Max));
        }
    }

    private void ShowButton(CoinStack stack) => CoinStackUIs[stack.CoinStackSection].Object.SetActive(true);

    private void OnCoinStackClaimed(CoinStack claimed)
    {
        CoinStackUIs[claimed.CoinStackSection].ShowSwept(claimed.CurrencyValue);
        foreach (var stack in CoinStackManager.Instance?.CoinStacks ?? [])
        {
            if (stack.CoinStackSection == claimed.CoinStackSection)
                return;
        }
        CoinStackUIs[claimed.CoinStackSection].Object.SetActive(false);
    }
}
