namespace CrumbClub.Game.Shell;

/// <summary>Everything the game remembers of the player. The records are read and changed in place.</summary>
public sealed class ClickerPlayerProfileSave
{
    public WalletSave WalletSave { get; } = new();

    public ClickerPlayerProfileStore ClickerPlayerProfileStore { get; } = new();
}
