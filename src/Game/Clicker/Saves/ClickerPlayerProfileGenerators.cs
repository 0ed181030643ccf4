using System.Diagnostics.CodeAnalysis;
using CrumbClub.Core;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>All cats at work, as saved.</summary>
public sealed class ClickerPlayerProfileGenerators
{
    public List<GeneratorSave> IdleGenerators { get; set; } = [];

    /// <summary>The player's cat.</summary>
    public GeneratorSave ClickerGenerator { get; set; } = new();

    /// <summary>Takes over the cats as they are now. Those of a newer game stay as they were saved.</summary>
    public void PopulateGeneratorSave(
        IReadOnlyList<BaseGenerator> idleGenerators, ClickerBaseGenerator? clicker, IReadOnlyList<GeneratorSave>? unknownCats = null)
    {
        IdleGenerators.RemoveAll(save => unknownCats?.Contains(save) == true);
        IdleGenerators.Resize(idleGenerators.Count);
        for (var i = 0; i < idleGenerators.Count; i++)
        {
            var (save, generator) = (IdleGenerators[i], idleGenerators[i]);
            if (!PopulateGeneratorSaveEntry(save, generator))
            {
                Report($"Failed to PopulateGeneratorSaveEntry, index in list = {i}", "idleBaseGenerator", generator, "generatorSave", save);
                continue;
            }

            save.FanEquippedItems = generator.EquippedItems.Count == 0
                ? null
                : [.. generator.EquippedItems.Select(item => new ItemMapping(item.ID, item.StarLevel))];
            (save.EquipPresets, save.ActivePreset) = (null, 0);
        }

        IdleGenerators.AddRange(unknownCats ?? []);
        if (!PopulateGeneratorSaveEntry(ClickerGenerator, clicker))
        {
            Report("Failed to PopulateGeneratorSaveEntry for clicker", "clickerGenerators", clicker, "ClickerGenerator", ClickerGenerator);
            return;
        }

        ClickerGenerator.FanEquippedItems = null;
        (ClickerGenerator.EquipPresets, ClickerGenerator.ActivePreset) = (clicker.EquipPresets, clicker.ActivePreset);
    }

    /// <summary>Takes over one cat; false when there is no cat or no place for it.</summary>
    public static bool PopulateGeneratorSaveEntry([NotNullWhen(true)] GeneratorSave? save, [NotNullWhen(true)] BaseGenerator? generator)
    {
        if (save == null || generator == null)
            return false;

        save.ID = generator.ID;
        save.Level = generator.Level;
        save.BuffUnlockedCount = generator.BuffUnlockIndex + 1;
        save.LevelCapIndex = generator.LevelCapIndex;
        return true;
    }

    private static void Report(string failure, string generatorName, BaseGenerator? generator, string saveName, GeneratorSave? save)
    {
        var live = generator == null
            ? "null"
            : FormattableString.Invariant($"ID {generator.ID} - Level {generator.Level} - BuffUnlockIndex+1 {generator.BuffUnlockIndex + 1} - LevelCapIndex {generator.LevelCapIndex}");
        var saved = save == null
            ? "null"
            : FormattableString.Invariant($"ID {save.ID} - Level {save.Level} - BuffUnlockedCount {save.BuffUnlockedCount} - LevelCapIndex {save.LevelCapIndex}");
        var fault = $"{failure}\n{generatorName} = {live}\n{saveName} = {saved}\n";
        Log.Error(LogID.GAME_CORE, fault);
        FaultReportManager.ReportFault(fault);
    }
}
