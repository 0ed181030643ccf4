namespace CrumbClub.Game.Items;

/// <summary>Copies of a complete outfit.</summary>
public sealed class FanItem(ItemFanDefinition definition, int starLevel, int count)
    : AItem(definition.ID, starLevel, count)
{
    public ItemFanDefinition ItemDefinition { get; } = definition;

    public override double DefinitionsCollectionBonus => ItemDefinition.CollectionBonus;
}
