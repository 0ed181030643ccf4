using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>What the whole collection is worth without something new, and with it.</summary>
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

    /// <summary>What a piece has brought that the player has just got.</summary>
    public void SetCollectionBonusText(ItemDefinition itemDefinition) =>
        SetCollectionBonusText(Multiplier / FactorOf(itemDefinition), Multiplier);

    /// <summary>What a piece would bring.</summary>
    public void SetCollectionBonusBeforeText(ItemDefinition itemDefinition) =>
        SetCollectionBonusText(Multiplier, Multiplier * FactorOf(itemDefinition));

    /// <summary>What it would change to sew an outfit from its pieces.</summary>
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
