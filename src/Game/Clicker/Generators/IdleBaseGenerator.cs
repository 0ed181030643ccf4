using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>A hired cat that eats by itself.</summary>
public sealed class IdleBaseGenerator : BaseGenerator
{
    private string m_catID = "";
    private double m_currentGeneratorTime;

    /// <summary>The id of the cat that is shown: at a party other cats take the places of the hired ones.</summary>
    public string GetCatID => m_catID.Length > 0 ? m_catID : ID;

    public override string DebugName() => LocalizationUtil.GetNameLocalization(GetCatID);

    public void InitializeWithCatID(GeneratorDefinition definition, GeneratorSave save, string catID)
    {
        m_catID = catID;
        Initialize(definition, save);
    }

    public override void Initialize(GeneratorDefinition definition, GeneratorSave save)
    {
        var setID = ModeManager.Current == ModeType.EventMode ? m_catID : definition.ID;
        BuffDefinitions = App.DefinitionManager.GetGeneratorBuffSetDefinitionDefinition(setID) is { } set
            ? App.DefinitionManager.GetBuffDefinitionsByIDs(set.BuffIDs)
            : [];
        base.Initialize(definition, save);
        GenerateSFX = ClickerEngine.Instance?.FanGenerateSFX ?? "";
        m_currentGeneratorTime = Stage.Current.Random.NextSingle() * GeneratorFrequency;
        foreach (var mapping in save.FanEquippedItems ?? [])
        {
            // The copy may have been merged into another piece while the cat was away.
            if (PlayerInventoryManager.Instance?.GetOwnedItem(mapping.ItemID ?? "", mapping.ItemStarLevel) is { } item
                && item.EquippedCount < item.Count)
                EquipItem(item, -1);
        }
    }

    /// <summary>What the cat would eat in a second, without timed buffs. It leaves again at once.</summary>
    internal double TryOut(GeneratorDefinition definition, GeneratorSave save)
    {
        base.Initialize(definition, save);
        var output = OutPerSecond(excludeDurationBuffs: true);
        Remove();
        return output;
    }

    /// <summary>The next trick must be learnt before the cat can grow past its level.</summary>
    public override double AvailableLevels() => TotalBuffsCount == 0
        ? base.AvailableLevels()
        : Math.Min(NextBuffLevelRequired - Level, base.AvailableLevels());

    /// <summary>Separate outputs on the cat's own timer, for when UseConstentProgression is off.</summary>
    public override void UpdateGenerator(double time)
    {
        m_currentGeneratorTime += time;
        var frequency = GetGeneratorFrequency(false);
        if (m_currentGeneratorTime <= frequency)
            return;
        var outputs = Math.Floor(m_currentGeneratorTime / frequency);
        for (var i = 0; i < outputs; i++)
            Generate(1, canCrit: true, GenerateType.Basic);
        m_currentGeneratorTime -= outputs * frequency;
    }

    public override void PlayGenerateSFX()
    {
    }

    protected override BuffHandler SetUpBuffHandler() =>
        new([ID, nameof(BuffTargetType.Global), nameof(BuffTargetType.Idle)], null, ID);

    protected override ItemSkill? GetItemSkill(PlayerItem item) =>
        CreateItemSkill(item.ItemDefinition.EquippedFanSkillID, item.StarLevel);
}
