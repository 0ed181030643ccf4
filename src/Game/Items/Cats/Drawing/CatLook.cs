using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Identifies one look of a cat at one level of detail.</summary>
/// <param name="Number">Goes up with each change of the cat's look.</param>
/// <param name="Detail">How finely the look is rasterised.</param>
internal sealed record CatLook(int Number, float Detail)
{
    /// <summary>The drawings that the look needs.</summary>
    public ArtRequest[] Pictures { get; init; } = [];

    public bool Equals(CatLook? other) => other is not null && (Number, Detail) == (other.Number, other.Detail);

    public override int GetHashCode() => HashCode.Combine(Number, Detail);
}
