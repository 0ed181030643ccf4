/*
 * Sends the player to the shop tab through its button, which is connected only while the card is
 * enabled.
 */
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Leads from the wardrobe to the surprises in the shop.</summary>
public sealed class ItemUICarrot : ScrollGridObject
{
    public UberButton GoToGachaButton { get; set; } = null!;

    public void OnGetMoreButtonPressed() => App.UIEventManager.BottomBarButtonForcePressed(BottomBarButtonType.StoreTab);

    protected override void OnEnable()
    {
        GoToGachaButton.OnButtonPressed += OnGetMoreButtonPressed;
        // A missing StoreManager counts as unable to pay. The look is chosen on enabling, so it
        // stays the same until the card is next enabled.
        var canAfford = StoreManager.Instance?.GachaManager.CanAffordGacha() == true;
        GoToGachaButton.SetButtonState(canAfford ? ButtonState.CTA : ButtonState.Standard);
    }

    protected override void OnDisable() => GoToGachaButton.OnButtonPressed -= OnGetMoreButtonPressed;
}
