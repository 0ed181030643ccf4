using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Says in the player's language what a buff does.</summary>
public static class BuffDescriptionPopulator
{
    public const string BuffGlobalOutPutDesc = "BuffGlobalOutPutDesc";
    public const string BuffClickerOutPutDesc = "BuffClickerOutPutDesc";
    public const string BuffIdleOutPutDesc = "BuffIdleOutPutDesc";
    public const string BuffGeneratorOutPutDesc = "BuffGeneratorOutPutDesc";
    public const string BuffClickerCritDesc = "BuffClickerCritDesc";
    public const string BuffClickerCritMultiplierDesc = "BuffClickerCritMultiplierDesc";
    public const string BuffSoftCurrencyProductionDesc = "BuffSoftCurrencyProductionDesc";
    public const string BuffSoftCurrencyProductionBossDesc = "BuffSoftCurrencyProductionBossDesc";
    public const string BuffAutoTapDesc = "BuffAutoTapDesc";
    public const string BuffCurrencyOnTapDesc = "BuffCurrencyOnTapDesc";
    public const string BuffFanFrequencyDesc = "BuffFanFrequencyDesc";

    public static bool IsTypePercentage(BuffType type) => type is BuffType.Crit or BuffType.CritMultiplier;

    public static double GetValueMultiplierByType(BuffType type, double value) =>
        IsTypePercentage(type) ? value * 100 : value;

    /// <summary>What a trick or a piece of clothing does at a level.</summary>
    public static string GetBuffDescription(BuffDefinition definition, Colour32 textColour, double level)
    {
        var multiplier = definition.GetMultiplierByLevel(level);
        switch (definition.BuffType)
        {
            case BuffType.Output:
                var value = multiplier + (definition.IsAdditive ? 0 : 1);
                return Format(
                    OutputDescription(definition), FoodIcon(textColour),
                    value > 10 ? UtilStringFormator.FormatClickerNumber(value) : Write(value));
            case BuffType.AutoTap or BuffType.AutoTapPlayer:
                return Format(AutoClickerDescription(), multiplier);
            case BuffType.Frequency:
                return Format(FanFrequencyDescription(), 1 + multiplier);
            case BuffType.Crit:
                return Format(CritDescription(definition), 1 + multiplier);
            case BuffType.CritMultiplier:
                return Format(CritMultiplier(definition), 1 + multiplier);
            case BuffType.CurrencyPerTap:
                return Format(CurrencyPerClickDescription(), 1 + multiplier);
            case BuffType.CurrencyProduction or BuffType.CurrencyProductionBoss:
                var isBoss = definition.BuffType == BuffType.CurrencyProductionBoss;
                return Format(CurrencyProductionDescription(isBoss), 1 + multiplier);
            default:
                return "";
        }
    }

    public static string OutputDescription(BuffDefinition definition) => LocalizationUtil.GetLocalization(
        definition.BuffTargetType switch
        {
            nameof(BuffTargetType.Global) => BuffGlobalOutPutDesc,
            nameof(BuffTargetType.Clicker) => BuffClickerOutPutDesc,
            nameof(BuffTargetType.Idle) => BuffIdleOutPutDesc,
            _ => BuffGeneratorOutPutDesc
        });

    public static string CritDescription(BuffDefinition definition) => ForClicker(definition, BuffClickerCritDesc);

    public static string CritMultiplier(BuffDefinition definition) => ForClicker(definition, BuffClickerCritMultiplierDesc);

    public static string CurrencyProductionDescription(bool isBoss) =>
        LocalizationUtil.GetLocalization(isBoss ? BuffSoftCurrencyProductionBossDesc : BuffSoftCurrencyProductionDesc);

    public static string CurrencyPerClickDescription() => LocalizationUtil.GetLocalization(BuffCurrencyOnTapDesc);

    public static string FanFrequencyDescription() => LocalizationUtil.GetLocalization(BuffFanFrequencyDesc);

    public static string AutoClickerDescription() => LocalizationUtil.GetLocalization(BuffAutoTapDesc);

    /// <summary>What a power does at a level, and for how long.</summary>
    public static string GetSkillBuffDescription(BuffDefinition definition, double level, Colour32 colour)
    {
        var number = FormatValue(definition.BuffType, definition.GetMultiplierByLevel(level));
        var text = LocalizationUtil.GetDescriptionLocalization(definition.ID);
        var time = definition.Duration > 0 ? UtilStringFormator.FormatTime(definition.Duration, colour) : null;
        return (definition.BuffType == BuffType.Output, time) switch
        {
            (true, null) => Format(text, FoodIcon(colour), number),
            (true, _) => Format(text, FoodIcon(colour), number, time),
            (false, null) => Format(text, number),
            _ => Format(text, number, time)
        };
    }

    /// <summary>What the next level adds.</summary>
    public static string GetSkillBuffIncrease(BuffDefinition definition, double level)
    {
        var value = GetValueMultiplierByType(definition.BuffType, definition.ValueIncreaseByLevel(level));
        return $"+{Write(value)}{(IsTypePercentage(definition.BuffType) ? "%" : "")}";
    }

    public static string GetGiftBuffDescription(BuffDefinition definition, Colour32 colour)
    {
        var number = FormatValue(definition.BuffType, definition.Value);
        var text = LocalizationUtil.GetDescriptionLocalization(definition.ID);
        return definition.Duration > 0
            ? Format(text, number, UtilStringFormator.FormatTime(definition.Duration, colour))
            : Format(text, number);
    }

    /// <summary>What a piece does for the player's cat.</summary>
    public static string GetItemBuffDescription(ItemDefinition itemDefinition, Colour32 textColour, double level) =>
        Describe(itemDefinition.EquippedSkillID, textColour, level + 1);

    /// <summary>What a piece does for a hired cat.</summary>
    public static string GetItemFanBuffDescription(ItemDefinition itemDefinition, Colour32 textColour, double level) =>
        Describe(itemDefinition.EquippedFanSkillID, textColour, level + 1);

    public static string GetItemFanBuffDescription(ItemFanDefinition fanDefinition, Colour32 textColour) =>
        Describe(fanDefinition.BuffID, textColour, 1);

    /// <summary>Whether a buff multiplies the player's own part of a bite, and not what hired cats add to it.</summary>
    public static bool IsForOwnBites(string? buffID) => App.DefinitionManager.GetBuffDefinitionByID(buffID) is
    {
        BuffTargetType: nameof(BuffTargetType.Clicker), BuffType: BuffType.Output or BuffType.Crit or BuffType.CritMultiplier
    };

    private static string Describe(string? buffID, Colour32 textColour, double level) =>
        App.DefinitionManager.GetBuffDefinitionByID(buffID) is { } buff ? GetBuffDescription(buff, textColour, level) : "";

    private static string ForClicker(BuffDefinition definition, string key) =>
        definition.BuffTargetType == nameof(BuffTargetType.Clicker) ? LocalizationUtil.GetLocalization(key) : "";

    private static string FormatValue(BuffType type, double multiplier) =>
        Write((type is BuffType.AutoTap or BuffType.AutoTapPlayer ? 0 : 1) + GetValueMultiplierByType(type, multiplier));

    /// <summary>With two decimals, or none if they would both be zero.</summary>
    private static string Write(double value) =>
        UtilStringFormator.FormatClickerNumber(value, double.IsInteger(Math.Round(value, 2)) ? 0 : 2);

    private static string FoodIcon(Colour32 colour) => RichTextIconFormatter.FormatFoodIconAtEnd(colour);

    private static string Format(string text, params object?[] arguments) =>
        string.Format(LocalizationUtil.Culture, text, arguments);
}
