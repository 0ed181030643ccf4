using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Game.Tutorial;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Events;

/// <summary>The surprise bowls of the shop: takes the price, draws a piece and hands it over.</summary>
public sealed class GachaManager
{
    private const string c_gachaCostID = "single_gacha_cost";
    private const string c_freeGachaCostID = "free_gacha";
    private const string c_tutorialItemID = "chopsticks_cats";
    private const string c_adID = "ad_gacha";
    private const string c_partyStart = "gacha:party";

    /// <summary>Prizes with at least this many stars are offered once more.</summary>
    private const double c_notableStars = 2;

    private static readonly TimeSpan s_freeGachaPause = TimeSpan.FromHours(1);

    private readonly GameEventManager m_bus = App.GameEventManager;
    private bool m_hasDoneTutorialGacha;
    private bool m_hasEventEnded;
    private string? m_currentEventID;

    public Gacha MainGacha { get; } = new();

    /// <summary>When the next free bowl is available: an hour from now at the latest, even if a wrong clock has set it.</summary>
    public DateTime NextFreeGachaTime
    {
        get => field = ShopClock.AtMost(field, s_freeGachaPause);
        private set;
    }

    /// <summary>What the last bowl held.</summary>
    public GachaEntryDefinition? CurrentGachaItem { get; private set; }

    public CostDefinition? GachaCost => MainGacha.GachaCost;

    public CostDefinition? FreeGachaCost => field ??= App.DefinitionManager.GetCostByID(c_freeGachaCostID);

    internal static CTAOffer FreeBowl { get; } = new(c_adID, c_adID, "store");

    private static ClickerPlayerProfileStore Record => ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStore;

    private static List<GachaEntryDefinition> MainEntries => App.DefinitionManager.GetMainGachaDatabase().Definitions;

    private bool IsTutorialGachaDue =>
        !m_hasDoneTutorialGacha && TutorialManager.IsInSequence && TutorialManager.IsGachaSequence;

    public void Initialize()
    {
        NextFreeGachaTime = Record.FreeGachaTimeDate;
        MainGacha.PopulateGacha(c_gachaCostID, MainEntries);
    }

    public void AddEvents()
    {
        m_bus.OnCurrentGachaEventStarted += OnCurrentGachaEventStarted;
        m_bus.OnCurrentGachaEventEnded += OnCurrentGachaEventEnded;
    }

    public void RemoveEvents()
    {
        m_bus.OnCurrentGachaEventStarted -= OnCurrentGachaEventStarted;
        m_bus.OnCurrentGachaEventEnded -= OnCurrentGachaEventEnded;
    }

    public bool CanAffordGacha() => ProfileManager.Instance!.Wallet.CanMakePurchase(GachaCost);

    public bool IsFreeGacha() => ShopClock.HasCome(NextFreeGachaTime);

    public TimeSpan GetFreeGachaTimeRemaining() => NextFreeGachaTime - ShopClock.UtcNow;

    /// <summary>Draws, takes the price unless it costs nothing, and hands the piece over; false when there was none.</summary>
    public bool GachaItem(Gacha box, bool openGachaScreen, bool isAdGacha, int gachaCount)
    {
        var profile = ProfileManager.Instance!;
        // No file may hold the price without the piece, or the piece without the price.
        using (profile.HoldSaves())
        {
            if (Draw(box, isAdGacha, gachaCount) is not [var prize, ..] drawn
                || (!isAdGacha && !Pay(SinkOf(prize, isAdGacha))))
                return false;
            CurrentGachaItem = prize;
            Grant(prize, SinkOf(prize, isAdGacha));
            ProfileManager.SaveProfile(instant: true);
            foreach (var entry in drawn.Where(static entry => entry.IsEventDefinition || entry.StarLevel >= c_notableStars))
                StoreManager.Instance?.OfferManager.GenerateNewDoubleDownOfferOffer(entry);
        }

        if (openGachaScreen)
            SceneStateManager.Instance?.Load(SceneName.Gacha);
        return true;
    }

    /// <summary>Draws the free bowl of the hour, for a ticket or a cat break.</summary>
    public void DoAdGacha()
    {
        if (IsTutorialGachaDue)
            RewardAdGacha();
        else if (HasPrizes())
            RewardedBreak.Offer("AdGacha", c_adID, FreeBowl, RewardAdGacha);
    }

    public void RewardAdGacha() => GachaItem(MainGacha, openGachaScreen: true, isAdGacha: true, gachaCount: 1);

    /// <summary>Copies the state of the bowls into the save.</summary>
    public void PopulateData(ClickerPlayerProfileStore record)
    {
        record.FreeGachaTimeDate = NextFreeGachaTime;
        if (MainGacha.IsEventGacha && m_currentEventID is { } id)
            record.GachaEventSaveData.UpdateData(id, MainGacha.GachaHistory);
        else if (m_hasEventEnded)
            record.GachaEventSaveData.UpdateData("", null);
    }

    private static bool Pay(string sink) => ProfileManager.Instance!.Wallet.SpendCurrency(
        StoreManager.Instance!.GachaManager.GachaCost!, sink, save: false, updateUI: false);

    private void Grant(GachaEntryDefinition prize, string source)
    {
        var wallet = ProfileManager.Instance!.Wallet;
        var reward = RewardDefinition.CreateItemReward(source, prize.ItemID, prize.StarLevel);
        wallet.AddPendingReward(reward);
        wallet.ClaimPendingReward(reward, instant: true);
        if (prize.GetItemDefinition is { } item)
            m_bus.GachaItemPurchased(item);
        if (GachaCost is { } cost)
            wallet.UpdateCurrency(cost.CurrencyType);
    }

    private List<GachaEntryDefinition>? Draw(Gacha box, bool isFree, int count)
    {
        if (IsTutorialGachaDue)
        {
            m_hasDoneTutorialGacha = true;
            return
            [
                new GachaEntryDefinition
                {
                    ID = c_tutorialItemID, ItemID = c_tutorialItemID, SetPercentageOdds = 1, OddsWeighting = 1, Copies = -1,
                    UseItemsProgressionUnlock = true
                }
            ];
        }

        var drawn = box.DoGacha(count, isFree);
        if (isFree && drawn is { Count: > 0 })
            NextFreeGachaTime = ShopClock.UtcNow + s_freeGachaPause;
        return drawn;
    }

    private string SinkOf(GachaEntryDefinition prize, bool isFree) =>
        FormattableString.Invariant($"{prize.StarLevel}_{(isFree ? "FreeGacha" : GachaCost?.ID)}_{prize.ItemID}");

    private bool HasPrizes()
    {
        MainGacha.CalculateOdds();
        return MainGacha.GachaPoolAvailableList.Count > 0;
    }

    private void OnCurrentGachaEventStarted(LimitedTimeEventGachaEvent lte)
    {
        m_currentEventID = lte.ID;
        var (saved, start) = (Record.GachaEventSaveData, lte.Schedule.StartTimeEpoch);
        // A party returns under the same id with a full bowl, so its start must match, too.
        var isResumed = saved.ID == lte.ID && DefaultSave.Instance.GetDouble(c_partyStart, start) == start;
        DefaultSave.Instance.SetDouble(c_partyStart, start);
        MainGacha.PopulateGachaWithEventData(lte.GachaEventDefinition, isResumed ? saved : null);
    }

    private void OnCurrentGachaEventEnded(LimitedTimeEventGachaEvent lte)
    {
        (m_currentEventID, m_hasEventEnded) = (null, true);
        MainGacha.EndEvent(c_gachaCostID, MainEntries);
    }
}
