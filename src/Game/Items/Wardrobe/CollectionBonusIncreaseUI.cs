using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>The bonus of the whole collection before and after a change.</summary>
public sealed class CollectionBonusIncreaseUI : Component
{
    public GameText CollectionBonusBefore { get; set; } = null!;

    public GameText CollectionBonusAfter { get; set; } = null!;

    private static double Multiplier => PlayerInventoryManager.GetCollectionBonusMultiplier();

    public void SetCollectionBonusText(double before, double after)
    {
        Write(CollectionBonusBefore, before);
        Write(CollectionBonusAfter, after);
    }

    /// <summary>Shows what a piece that the player has just got has changed.</summary>
    public void SetCollectionBonusText(ItemDefinition itemDefinition) =>
        SetCollectionBonusText(Multiplier / FactorOf(itemDefinition), Multiplier);

    /// <summary>Shows what a piece would change.</summary>
    public void SetCollectionBonusBeforeText(ItemDefinition itemDefinition) =>
        SetCollectionBonusText(Multiplier, Multiplier * FactorOf(itemDefinition));

    /// <summary>Shows what sewing an outfit from its pieces would change.</summary>
    public void SetCollectionBonusText(ItemFanDefinition itemFanDefinition)
    {
        var after = Multiplier;
        foreach (var item in itemFanDefinition.RequiredItemDefinitions)
            after /= 1 + item.CollectionBonus;
        SetCollectionBonusText(Multiplier, after * (1 + itemFanDefinition.CollectionBonus));
    }

    private static double FactorOf(ItemDefinition item) =>
        PlayerInventoryManager.Instance?.GetAllStarLevelItemsOfID(item.ID) is [var owned, ..]
            ? owned.GetCollectionBonusByCount(1)
            : 1 + item.CollectionBonus;

    private static void Write(GameText label, double value) => LocalizationUtil.SetText(
        label, "CollectionBonusValue", RichTextIconFormatter.FormatFoodIcon(false, label.Colour),
        UtilStringFormator.FormatClickerNumber(value, 2, 2, true));
}
