using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Every mission.</summary>
public sealed class MissionDatabase : NamedDatabase<MissionDefinition>;
