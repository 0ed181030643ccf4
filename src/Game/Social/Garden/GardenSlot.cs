using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>A pot in the garden, as it stands in the player's record.</summary>
public sealed class GardenSlot
{
    /// <summary>Seconds by which each watering shortens the growth.</summary>
    public const long WaterBonus = 30 * 60;

    /// <summary>Seconds until a plant can be watered again.</summary>
    public const long WaterPause = 2 * 60 * 60;

    /// <summary>From here on a plant looks half grown.</summary>
    private const double c_bigLeaves = 0.45;

    private double m_plantedAt;

    internal GardenSlot(double unlockLevel, SocialData.PlantSlot? saved)
    {
        UnlockLevel = unlockLevel;
        Record = saved ?? new SocialData.PlantSlot { SlotState = SlotState.Empty };
        if (App.DefinitionManager.GetPlantDatabase().GetDefinitionByID(Record.PlantId) is { } definition)
            Plant = new Plant(definition);
    }

    /// <summary>Saved with the profile, so only ever append.</summary>
    public enum GrowthState
    {
        Seed,
        Growing,
        Grown,
    }

    /// <summary>Saved with the profile, so only ever append.</summary>
    public enum SlotState
    {
        Empty,
        Occupied,
    }

    /// <summary>The trophies that unlock it.</summary>
    public double UnlockLevel { get; }

    /// <summary>What grows in it. Null also for a plant of a newer version, although its pot isn't empty.</summary>
    public Plant? Plant { get; private set; }

    public bool IsEmpty => Record.SlotState == SlotState.Empty && Plant is null;

    public GrowthState State => Growth switch
    {
        >= 1 => GrowthState.Grown,
        >= c_bigLeaves => GrowthState.Growing,
        _ => GrowthState.Seed,
    };

    /// <summary>From 0 to 1.</summary>
    public double Growth => Plant is null ? 0
        : Math.Clamp((Age + WaterBonus * Record.TimesWatered) / Plant.Definition.GrowthDuration, 0, 1);

    public bool IsGrown => Plant is not null && Growth >= 1;

    public double SecondsToHarvest => Plant is null ? 0
        : Math.Max(0, Plant.Definition.GrowthDuration - Age - WaterBonus * Record.TimesWatered);

    /// <summary>0 when it can be watered now.</summary>
    public long SecondsToWater => LastWatered == 0 ? 0 : Math.Clamp(LastWatered + WaterPause - ClubClock.Now, 0, WaterPause);

    internal SocialData.PlantSlot Record { get; }

    internal long LastWatered { get; set; }

    private double Age => Math.Max(0, ClubClock.Now - Record.StartTime);

    internal void Put(Plant plant, double playedSeconds)
    {
        Plant = plant;
        (Record.PlantId, Record.SlotState) = (plant.Definition.ID, SlotState.Occupied);
        (Record.StartTime, Record.TimesWatered, LastWatered) = (ClubClock.Now, 0, 0);
        Record.StartTimeReliable = ClubClock.IsReliable;
        m_plantedAt = playedSeconds;
    }

    internal void Clear()
    {
        Plant = null;
        (Record.PlantId, Record.SlotState) = (null, SlotState.Empty);
        (Record.StartTime, Record.TimesWatered, LastWatered) = (0, 0, 0);
        Record.StartTimeReliable = true;
    }

    /// <summary>
    /// Corrects what was recorded before the club's time was known: the plant's age is then the time played since it was
    /// planted.
    /// </summary>
    internal void Correct(double playedSeconds)
    {
        if (!Record.StartTimeReliable)
            Record.StartTime = ClubClock.Now - (long)(playedSeconds - m_plantedAt);
        Record.StartTimeReliable = true;
        Record.StartTime = Math.Min(Record.StartTime, ClubClock.Now);
        LastWatered = Math.Min(LastWatered, ClubClock.Now);
    }

    /// <summary>What is to be saved of it.</summary>
    internal SocialData.PlantSlot Note()
    {
        Record.GrowthState = State;
        return Record;
    }
}
