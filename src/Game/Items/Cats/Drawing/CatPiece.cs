namespace CrumbClub.Game.Items;

/// <summary>The pictures that a cat is put together from, from back to front.</summary>
internal enum CatPiece
{
    Shadow,
    Aura,
    Tail,
    Behind,
    Torso,
    Top,
    Feet,
    EarL,
    EarR,
    Head,
    Eyes,
    Tears,
    Mouth,
    Glasses,
    Hat,
    ArmL,
    SleeveL,
    Spoon,
    ArmR,
    SleeveR,
    Count
}
