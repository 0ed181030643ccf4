/*
 * Describes one mission as data: its kind, its target and the ID of its reward.
 */
using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A task with a reward.</summary>
public sealed class MissionDefinition : IDefinition
{
    public string ID { get; init; } = "";

    public MissionType MissionType { get; init; }

    public double TargetValue { get; init; }

    /// <summary>
    /// The key must match the data letter by letter, or RewardID keeps its empty default.
    /// </summary>
    [JsonPropertyName("m_reawrdID")]
    public string RewardID { get; init; } = "";
}
