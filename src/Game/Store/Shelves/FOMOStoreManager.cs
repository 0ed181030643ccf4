using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Store;

/// <summary>A shelf with three pieces of clothing that are exchanged every few hours.</summary>
/// <param name="costID">Prefix of the ids of its prices; the number of the slot follows.</param>
/// <param name="leastStars">The fewest stars that the piece on the first place can have; each further place begins one higher.</param>
/// <param name="period">How long the pieces stay; null for the rest of the day.</param>
/// <param name="listItems">Lists what may lie on it.</param>
public sealed class FOMOStoreManager(string costID, int leastStars, TimeSpan? period, Action<List<ItemDefinition>> listItems)
{
    public const int Slots = 3;

    /// <summary>Each place draws among so many numbers of stars.</summary>
    private const int c_starLevels = 2;

    /// <summary>Pieces not yet drawn in this round. A new round begins when there are none left.</summary>
    private readonly List<ItemDefinition> m_definitions = [];

    private readonly string[] m_costIDs = [.. Enumerable.Range(0, Slots).Select(slot => $"{costID}_{slot}")];
    private string? m_costBeforeLesson;

    /// <summary>The number of trophies at the last attempt to fill gaps.</summary>
    private double m_trophiesOfGaps = -1;

    /// <summary>Raised when the pieces change or one is sold.</summary>
    public event Action? Changed;

    /// <summary>When the shelf is restocked: one period from now at the latest, even if the device's clock was set back.</summary>
    public DateTime ExpiryTime
    {
        get => field = ShopClock.AtMost(field, Period);
        private set;
    }

    public List<ItemDefinition> FomoItems { get; } = [];

    public List<bool> FomoItemPurchased { get; } = [];

    public List<int> FomoItemStarLevels { get; } = [];

    public CostDefinition? GetCost(int slot) => App.DefinitionManager.GetCostByID(m_costIDs[slot]);

    /// <summary>Puts back what lay there when the game was closed, as far as it is known.</summary>
    public void Restore(DateTime expiry, List<string> itemIDs, List<bool> purchased, List<int> stars)
    {
        Fill(itemIDs, stars, purchased);
        ExpiryTime = expiry;
    }

    /// <summary>Exchanges the pieces when it is time to.</summary>
    public void Update()
    {
        if (ShopClock.HasCome(ExpiryTime))
            GenerateNewItems(ignoreNUFBlocker: false);
        else if (FomoItems.Count < Slots && m_trophiesOfGaps != WorldProgressionManager.Trophies)
            FillGaps();
    }

    /// <summary>Lays out three other pieces; not during a lesson, which may speak of them.</summary>
    public void GenerateNewItems(bool ignoreNUFBlocker)
    {
        if (TutorialManager.IsInSequence && !ignoreNUFBlocker)
            return;
        ForgetLessonPrice();
        Clear();
        ExpiryTime = ShopClock.UtcNow + Period;
        FillGaps();
    }

    public void SetFomoItems(IReadOnlyList<string> itemIDs, IReadOnlyList<int> starLevel)
    {
        Fill(itemIDs, starLevel, purchased: []);
        ProfileManager.Instance?.PlayerProfile.ClickerPlayerProfileStore.PopulateData();
        Changed.Tell();
    }

    /// <summary>Gives the first piece another price until it is sold or exchanged.</summary>
    public void SetCostIDNUF(string costID)
    {
        m_costBeforeLesson ??= m_costIDs[0];
        m_costIDs[0] = costID;
        Changed.Tell();
    }

    public bool Purchase(int slot)
    {
        if (slot >= FomoItems.Count || FomoItemPurchased[slot] || GetCost(slot) is not { } cost)
            return false;
        var (item, stars, profile) = (FomoItems[slot], FomoItemStarLevels[slot], ProfileManager.Instance!);
        using (profile.HoldSaves())
        {
            if (!profile.Wallet.SpendCurrency(cost, save: false, updateUI: true))
                return false;
            FomoItemPurchased[slot] = true;
            if (slot == 0)
                ForgetLessonPrice();
            PlayerInventoryManager.Instance!.RewardItem(item, stars, cost.ID);
            App.GameEventManager.FOMOItemPurchased(item, stars, slot);
            ProfileManager.SaveProfile(instant: true);
        }

        Changed.Tell();
        return true;
    }

    private TimeSpan Period => period ?? PawStamps.TimeToNext;

    /// <summary>At first, too few pieces are unlocked to fill the shelf. Further trophies unlock more.</summary>
    private void FillGaps()
    {
        m_trophiesOfGaps = WorldProgressionManager.Trophies;
        var before = FomoItems.Count;
        while (FomoItems.Count < Slots && DrawItem() is { } item)
            Add(item, leastStars + FomoItems.Count + Stage.Current.Random.Next(c_starLevels));
        if (FomoItems.Count > before)
            Changed.Tell();
    }

    private void ForgetLessonPrice()
    {
        if (m_costBeforeLesson is not null)
            m_costIDs[0] = m_costBeforeLesson;
        m_costBeforeLesson = null;
    }

    private ItemDefinition? DrawItem()
    {
        m_definitions.RemoveAll(FomoItems.Contains);
        if (m_definitions.Count == 0)
        {
            listItems(m_definitions);
            m_definitions.RemoveAll(FomoItems.Contains);
        }

        if (m_definitions.Count == 0)
            return null;
        var item = m_definitions[Stage.Current.Random.Next(m_definitions.Count)];
        m_definitions.Remove(item);
        return item;
    }

    private void Fill(IReadOnlyList<string> itemIDs, IReadOnlyList<int> stars, IReadOnlyList<bool> purchased)
    {
        Clear();
        for (var i = 0; i < Math.Min(itemIDs.Count, Slots); i++)
        {
            if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(itemIDs[i]) is { } item)
                Add(item, Math.Max(0, stars.ElementAtOrDefault(i)), purchased.ElementAtOrDefault(i));
        }
    }

    private void Clear()
    {
        FomoItems.Clear();
        FomoItemPurchased.Clear();
        FomoItemStarLevels.Clear();
    }

    private void Add(ItemDefinition item, int stars, bool isPurchased = false)
    {
        FomoItems.Add(item);
        FomoItemPurchased.Add(isPurchased);
        FomoItemStarLevels.Add(stars);
    }
}
