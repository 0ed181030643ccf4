namespace CrumbClub.Game.Store;

/// <summary>What gems are exchanged for.</summary>
public enum Conversion
{
    Coins,
    Milk,
    Seeds,
}
