using CrumbClub.Game.Items;

namespace CrumbClub.Game.Clicker;

/// <summary>One cat at work, as saved.</summary>
public sealed class GeneratorSave
{
    public string? ID { get; set; }

    public double Level { get; set; }

    public int BuffUnlockedCount { get; set; }

    public int LevelCapIndex { get; set; }

    /// <summary>What a hired cat wears; none when it wears nothing.</summary>
    public List<ItemMapping>? FanEquippedItems { get; set; }

    /// <summary>The three outfits that the player's cat remembers.</summary>
    public ItemMapping[]?[]? EquipPresets { get; set; }

    public int ActivePreset { get; set; }
}
