using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Output multipliers by level, lowest level first.</summary>
public sealed class GeneratorLevelMultipliersDatabase : Database<GeneratorLevelMultiplierDefinition>;
