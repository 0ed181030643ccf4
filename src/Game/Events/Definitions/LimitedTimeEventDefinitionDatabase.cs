using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Every event there can be.</summary>
public sealed class LimitedTimeEventDefinitionDatabase : NamedDatabase<LimitedTimeEventDefinition>;
