namespace CrumbClub.Game.Items;

/// <summary>The parts of a cat that move separately. The names are those of the poses.</summary>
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
