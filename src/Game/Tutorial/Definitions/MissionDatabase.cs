using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Every mission.</summary>
public sealed class MissionDatabase : NamedDatabase<MissionDefinition>;
