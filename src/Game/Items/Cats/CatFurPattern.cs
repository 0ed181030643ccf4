namespace CrumbClub.Game.Items;

/// <summary>Markings in a cat's fur.</summary>
public enum CatFurPattern
{
    None,
    Markings1,
    Markings2,
    Markings3,
    Markings4,
    Markings5,
    Markings6,
    Markings7,
    Markings8,
    Markings9,
}
