using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Items;

/// <summary>The clothes of the player's cat and of its rivals, who hold a plain spoon when they have no other.</summary>
public sealed class MainCatItems : CatItems
{
    /// <summary>A rival wears the clothes of its look; the player's cat only what the player puts on it.</summary>
    public bool IsOpponentCat { get; set; }

    protected override string DefaultSpoon => "plain_spoon";

    public override void Initialize(BaseGenerator? generator, IReadOnlyList<string> itemIDs, bool ignoreIfInitialized)
    {
        if (IsOpponentCat)
            Reset();
        base.Initialize(generator, IsOpponentCat ? itemIDs : [], ignoreIfInitialized);
    }
}
