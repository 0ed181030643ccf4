using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

/// <summary>Lies over everything until the connection is back. The back key doesn't close it.</summary>
public sealed class OfflinePopup : NestedPopup
{
    /// <summary>Shown with the look and clothes of the player's cat.</summary>
    public CatVisualSetupUI? Cat { get; set; }

    public override bool BackButtonPressed() => true;

    protected override void RefreshPopupUI() => Cat?.ShowDressed(null);
}
