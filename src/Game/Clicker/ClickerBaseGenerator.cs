using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The main cat, who eats when the player taps.</summary>
public sealed class ClickerBaseGenerator(GeneratorDefinition definition) : BaseGenerator(definition)
{
    /// <summary>The outfits to change between.</summary>
    public ItemMapping[]?[]? EquipPresets { get; set; }

    public int ActivePreset { get; set; }
}
