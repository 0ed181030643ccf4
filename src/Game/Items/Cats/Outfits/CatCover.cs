namespace CrumbClub.Game.Items;

/// <summary>Parts of a cat that worn things can cover.</summary>
[Flags]
internal enum CatCover
{
    None = 0,
    RightEar = 1,
    LeftEar = 2,
    Tail = 4,
    Lashes = 8
}
