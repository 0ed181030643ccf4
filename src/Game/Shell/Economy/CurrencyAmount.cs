namespace CrumbClub.Game.Shell;

/// <summary>So much of one currency.</summary>
public readonly record struct CurrencyAmount(CurrencyType Type, double Amount);
