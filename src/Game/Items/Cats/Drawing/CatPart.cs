namespace CrumbClub.Game.Items;

/// <summary>What moves on a cat by itself. The names are those of the poses.</summary>
internal enum CatPart
{
    Ground,
    Root,
    Body,
    Head,
    HandL,
    HandR,
    Spoon,
    Eyes,
    Mouth,
    Tail,
    EarL,
    EarR,
    Feet,
    Tears,
    Count
}
