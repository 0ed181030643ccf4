using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>One of the looks that a cat has had so far.</summary>
/// <param name="Number">Counts them.</param>
/// <param name="Detail">How finely it is to be drawn.</param>
internal sealed record CatLook(int Number, float Detail)
{
    /// <summary>What it is put together from.</summary>
    public ArtRequest[] Pictures { get; init; } = [];

    public bool Equals(CatLook? other) => other is not null && (Number, Detail) == (other.Number, other.Detail);

    public override int GetHashCode() => HashCode.Combine(Number, Detail);
}
