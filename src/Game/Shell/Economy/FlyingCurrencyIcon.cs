namespace CrumbClub.Game.Shell;

/// <summary>A share of currency on its way to a counter.</summary>
public sealed class FlyingCurrencyIcon;
