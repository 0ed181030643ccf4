using System.Text.Json.Serialization;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A prize in a bowl, with a fixed chance or a weight.</summary>
public sealed class GachaEntryDefinition : IDefinition
{
    [JsonPropertyName("m_ID")]
    public string ID { get; init; } = "";

    public string ItemID { get; init; } = "";

    public double StarLevel { get; init; }

    public string RewardID { get; init; } = "";

    /// <summary>A fixed chance from 0 to 1; 0 makes the weight count.</summary>
    public float SetPercentageOdds { get; init; }

    public float OddsWeighting { get; init; }

    /// <summary>How often it can be drawn; unlimited below 0.</summary>
    public int Copies { get; init; }

    public bool IsEventDefinition { get; init; }

    public bool UseItemsProgressionUnlock { get; init; }

    public bool IsSetPercentageOdds => SetPercentageOdds > 0;

    public bool IsLimitedEntryCount => Copies >= 0;

    public bool IsItemDefinition => ItemID.Length > 0;

    public ItemDefinition? GetItemDefinition => App.DefinitionManager.GetItemDatabase().GetDefinitionByID(ItemID);

    /// <summary>The fixed chance plus the increase that the bowl has reached.</summary>
    public float GetPercentageOdds(Gacha box) => SetPercentageOdds + box.CurrentSetOddsIncrease;

    /// <summary>Whether the piece needs more trophies than the player has. A piece that the game doesn't know is always locked.</summary>
    public bool IsLocked(double worldProgression) => IsItemDefinition && UseItemsProgressionUnlock
        && !(worldProgression >= GetItemDefinition?.UnlockProgressionLevel);
}
