/*
 * Runs the garden's pots from planting through watering to harvest. Initialise builds the slots
 * and seed draws from the definitions and the save when the object wakes, and Shutdown drops them
 * when it is destroyed. PlantSeed, Water and Harvest check their conditions first, then alter the
 * slot through Change, which also notes the watering times. OnUpdate corrects the recorded times
 * whenever the club's time is reliable.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>Pots in which seeds grow by the club's time, also while nobody plays.</summary>
[SingletonFlags(CreationFlags.AllowFindObjects)]
public sealed class Garden : BaseSingleton<Garden>
{
    /// <summary>
    /// Key of a list with one time for each pot, matched to the pots by position alone.
    /// </summary>
    private const string c_watered = "garden:watered";

    private readonly List<GardenSlot> m_slots = [];
    private readonly List<Gacha> m_seedPacks = [];

    public IReadOnlyList<GardenSlot> Slots => m_slots;

    /// <summary>The draw of plants for each kind of seed.</summary>
    public IReadOnlyList<Gacha> SeedPacks => m_seedPacks;

    /// <summary>Whether the saved garden was loaded. Before that, saving must not overwrite it.</summary>
    public bool IsLoaded { get; private set; }

    private static SocialData Data => ProfileManager.Instance!.PlayerProfile.SocialData;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    /// <summary>
    /// Needs a loaded profile. It appends to both lists, so a second call without Shutdown would
    /// double them.
    /// </summary>
    public void Initialise()
    {
        var levels = App.DefinitionManager.GetPlantDatabase().SlotUnlockLevels;
        var watered = DefaultSave.Instance.GetList(c_watered);
        for (var i = 0; i < levels.Count; i++)
        {
            // A save with fewer pots than there are unlock levels yields null here, and the slot
            // starts empty.
            m_slots.Add(new GardenSlot(levels[i], Data.PlantSlots.ElementAtOrDefault(i))
            {
                LastWatered = i < watered?.Count ? watered.GetValue<KVSValueLong, long>(i) : 0,
            });
        }

        foreach (var seeds in App.DefinitionManager.GetSeedPackGachaDatabases())
        {
            var box = new Gacha();
            box.PopulateGacha(seeds.CostID, seeds.Definitions);
            // The count of packs so far is the index of this one, so the history must be looked up
            // before the box is added.
            if (Data.GachaEventSaveDataList.ElementAtOrDefault(m_seedPacks.Count) is { } history)
                box.AddHistory(history);
            m_seedPacks.Add(box);
        }
        IsLoaded = true;
    }

    public void Shutdown()
    {
        IsLoaded = false;
        m_slots.Clear();
        m_seedPacks.Clear();
    }

    public bool HasPlantToHarvest() => m_slots.Exists(static slot => slot.IsGrown);

    public bool HasEmptySlot() => m_slots.Exists(static slot => slot.IsEmpty && IsUnlocked(slot));

    /// <summary>Whether the player has come as far as this pot. What grows in one is never locked away.</summary>
    public static bool IsUnlocked(GardenSlot slot) => !slot.IsEmpty || WorldProgressionManager.Trophies >= slot.UnlockLevel;

    /// <summary>Draws a plant from a kind of seed and pays with one; false when there is none, or no room.</summary>
    public bool PlantSeed(GardenSlot slot, int seeds)
    {
        // The kind of seed is a position in SeedPacks; one outside the list throws.
        var box = m_seedPacks[seeds];
        if (!slot.IsEmpty || !IsUnlocked(slot) || !box.CanGacha(1, false))
            return false;
        if (box.DoGacha(1, false) is not [var drawn, ..]
            || App.DefinitionManager.GetPlantDatabase().GetDefinitionByID(drawn.ItemID) is not { } definition)
        {
            // Nothing has been paid yet, so the player keeps the seed.
            Log.Error(LogID.SOCIAL, "No plant grows from seeds of kind {0}", seeds);
            return false;
        }

        var plant = new Plant(definition);
        Change(() =>
        {
            if (box.GachaCost is { } cost)
                Wallet.SpendCurrency(cost, save: false, updateUI: true);
            // Planting works without the club's time, because the played seconds let Correct set
            // the start later: planted at 100 and corrected at 400, the plant is 300 seconds old.
            slot.Put(plant, Stage.Clock.Seconds);
        });
        App.GameEventManager.PlantPlanted(plant);
        return true;
    }

    /// <summary>Waters a plant that is thirsty again.</summary>
    public bool Water(GardenSlot slot)
    {
        if (slot.Plant is null || slot.IsGrown || slot.SecondsToWater > 0 || !ClubClock.IsReliable)
            return false;
        Change(() =>
        {
            // Each watering counts as 1800 seconds of growth, so a plant that takes 14400 is grown
            // after 12600 when watered once. The next is possible 7200 seconds later.
            slot.Record.TimesWatered++;
            slot.LastWatered = ClubClock.Now;
        });
        return true;
    }

    /// <summary>Gives the reward for a grown plant and empties its pot, in one save. Null while the club's time isn't known.</summary>
    public Harvest? Harvest(GardenSlot slot)
    {
        if (slot.Plant is not { } plant || !slot.IsGrown || !ClubClock.IsReliable)
            return null;
        // Reward and piece are settled before the pot is cleared, and the plant is held in a local
        // because Clear sets the slot's to null.
        var harvest = new Harvest(
            plant, App.DefinitionManager.GetRewardByID(plant.Definition.RewardID), DrawPiece(plant.Definition));
        Change(() =>
        {
            slot.Clear();
            Presents.Take(harvest.Reward);
            if (harvest.Piece is { } piece)
                PlayerInventoryManager.Instance!.RewardItem(piece, plant.Definition.ItemStarLevel, plant.Definition.ID);
        });
        App.GameEventManager.PlantHarvested(plant);
        return harvest;
    }

    protected override void OnWake()
    {
        base.OnWake();
        Initialise();
    }

    protected override void OnDestroy()
    {
        Shutdown();
        base.OnDestroy();
    }

    protected override void OnUpdate()
    {
        if (!ClubClock.IsReliable)
            return;
        foreach (var slot in m_slots)
        {
            // Besides unreliable starts, this pulls times that lie ahead of the club's clock back
            // to now; a start in the future would hold the age at 0.
            if (slot.Plant is not null)
                slot.Correct(Stage.Clock.Seconds);
        }
    }

    /// <summary>
    /// Notes the watering times within the same profile change, so that they don't lag behind the
    /// pots they belong to.
    /// </summary>
    private void Change(Action change) => ProfileManager.Instance!.Change(() =>
    {
        change();
        NoteWatering();
    });

    private void NoteWatering()
    {
        var watered = DefaultSave.Instance.GetList(c_watered, createIfDoesntExist: true)!;
        // Rewritten whole in slot order, with 0 for pots not watered, because Initialise reads it
        // by position.
        watered.Clear();
        foreach (var slot in m_slots)
            watered.AddValue<KVSValueLong, long>(slot.LastWatered);
    }

    private ItemDefinition? DrawPiece(PlantDefinition plant)
    {
        // The roll is from 0 to just below 1, so a chance of 0 never gives a piece, 0.25 passes
        // rolls below 0.25, and 1 passes all. Even then the result is null if no piece is on offer
        // at the player's trophies.
        if (Stage.Random.NextDouble() >= plant.ItemChance)
            return null;
        var pieces = new List<ItemDefinition>();
        PlayerInventoryManager.Instance!.GetPlantItemDefinitions(WorldProgressionManager.Trophies, pieces);
        return pieces.Count > 0 ? pieces[Stage.Random.Next(pieces.Count)] : null;
    }
}
