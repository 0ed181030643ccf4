namespace CrumbClub.Game.Progression;

/// <summary>Coins on the table that wait to be collected.</summary>
public sealed class CoinStack;
