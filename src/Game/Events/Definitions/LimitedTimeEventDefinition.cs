using System.Text.Json.Serialization;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>What an event is: its world, looks, cats, buffs and rewards.</summary>
public sealed class LimitedTimeEventDefinition : IDefinition
{
    public string ID { get; init; } = "";

    public string ProgressionID { get; init; } = "";

    /// <summary>Buffs while the player is inside the event.</summary>
    public List<string> InternalBuffIDs { get; init; } = [];

    /// <summary>Buffs for the whole game while the event runs.</summary>
    public List<string> ExternalBuffIDs { get; init; } = [];

    public string VisualsID { get; init; } = "";

    public string BaseCatStyleID { get; init; } = "";

    public ModeType ModeType { get; init; }

    public List<string> IdleCatIDs { get; init; } = [];

    public string FanItemID { get; init; } = "";

    /// <summary>What the player can win piece by piece.</summary>
    [JsonIgnore]
    public ItemFanDefinition? Outfit => App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(FanItemID);

    [JsonPropertyName("m_rewards")]
    public List<LTERewardDefinition> RewardsDefinitions { get; init; } = [];

    public string StickerID { get; init; } = "";

    public List<double> StickerThresholds { get; init; } = [];

    public List<string> AdversaryIDs { get; init; } = [];

    public List<int> SkillsOrder { get; init; } = [];

    public List<int> StarLevels { get; init; } = [];

    public List<int> StarLevelsSubs { get; init; } = [];

    public static bool IsOutfitID(string id) => id == "outfit";
}
