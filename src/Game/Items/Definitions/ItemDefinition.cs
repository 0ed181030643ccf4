using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>An outfit piece.</summary>
public sealed class ItemDefinition : IDefinition
{
    public string ID { get; init; } = "";

    [JsonPropertyName("m_itemCategory")]
    public ItemCategory Category { get; init; }

    [JsonPropertyName("m_itemType")]
    public ItemType Type { get; init; }

    public double CollectionBonus { get; init; }

    /// <summary>The buff it gives when the player's cat wears it.</summary>
    public string EquippedSkillID { get; init; } = "";

    /// <summary>The buff it gives when a hired cat wears it.</summary>
    public string EquippedFanSkillID { get; init; } = "";

    public bool EventOnly { get; init; }

    public string CostID { get; init; } = "";

    public string SellRewardID { get; init; } = "";

    /// <summary>Trophies that unlock it.</summary>
    public double UnlockProgressionLevel { get; init; }

    public int StartingStarLevel { get; init; }

    [JsonPropertyName("m_analyticsID")]
    public int AnalyticsId { get; init; }

    public bool IsInFanItem { get; init; }

    /// <summary>The outfit it is part of.</summary>
    public string FanItemID { get; init; } = "";

    public bool CanAppearInFOMO { get; init; }

    public bool CanAppearInFOMOSubs { get; init; }

    public bool CanAppearInFOMODonuts { get; init; }
}
