using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The pages of the map in order.</summary>
public sealed class ProgressionThemeSequenceDatabase : Database<ProgressionThemeDefinition>;
