/*
 * Turns what happens in the game into named analytics events with fixed attribute names. Game code
 * reaches it in two ways: through the bus, whose events Listen ties to handlers, or through direct
 * calls such as OnItemPurchased and OnCurrencySink. Both ways meet in the private Send methods,
 * which build the event and send it. Direct calls can arrive when analytics are off, so their path
 * checks Analytics.Exists; the bus handlers are attached only when analytics exist.
 */
using System.Globalization;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Store;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

// The analytics event for each game event.
public sealed partial class AnalyticsManager
{
    /// <summary>
    /// Amount is 1 for each call, while Balance is the item's Count read at this moment, so it
    /// includes the purchase only if the caller has already added it.
    /// </summary>
    public void OnItemPurchased(PlayerItem item, string source) =>
        SendCurrency("Currency Gained", "Item", 1, item.Count, source, GetItemIDForAnx(item));

    public void OnItemSold(PlayerItem item, string sink) =>
        SendCurrency("Currency Spent", "Item", 1, item.Count, sink, GetItemIDForAnx(item));

    /// <summary>The balance is that before the gain.</summary>
    public void OnCurrencySource(CurrencyType currencyType, double amount, double balance, string source)
    {
        // Both soft kinds are left out. For the others the new balance is worked out here: a gain
        // of 5 on a balance of 20 is sent as Amount 5, Balance 25.
        if (currencyType is not (CurrencyType.Soft or CurrencyType.SoftSubNodeValue))
            SendCurrency("Currency Gained", currencyType.ToString(), amount, amount + balance, source);
    }

    public void OnCurrencySink(CurrencyType currencyType, double amount, double balance, string sink)
    {
        // The balance goes out as given, whereas OnCurrencySource adds the amount to it. Only Soft
        // is left out here.
        if (currencyType != CurrencyType.Soft)
            SendCurrency("Currency Spent", currencyType.ToString(), amount, balance, sink);
    }

    public void OnFanBuffProgress(string buffID, double level) => SendProgress("Fan Buff", buffID, level);

    /// <summary>A step of a lesson was done.</summary>
    public void OnTutorialStepComplete(int stepNumber, string stepID, string stepDetail)
    {
        // Leaves before the log line and the database lookup, so neither happens without
        // analytics.
        if (!Analytics.Exists)
            return;
        Core.Log.Info(LogID.GAME_ANALYTICS, "Funnel Event: {0} is step {1}", stepID, stepNumber);
        Event("funnel.nuf")
            .AddInt("Version", App.DefinitionManager.GetTutorialFeatureUnlockDatabase().FunnelVersion)
            .AddInt("Progression", stepNumber)
            .AddString("stepDetail", stepDetail)
            .Send();
    }

    /// <summary>
    /// The constructor calls this once it knows that analytics exist, and handlers added here may
    /// rely on that.
    /// </summary>
    private void Listen(GameEventManager bus)
    {
        bus.OnAppLoadComplete += OnAppLoadComplete;
        bus.OnBootProgressComplete += SendUserInfoEvent;
        // Finishing one level is reported as the start of the next, with the index that the
        // progression holds when the bus reports it.
        bus.OnWorldProgressionComplete += static progression => SendLevelStart(progression.WorldProgression);
        bus.OnBossStarted += OnBossStarted;
        bus.OnBossEnded += OnBossEnded;
        // Kept for the handler below, which sends the difference: a change begun at 12000 and
        // finished at 14500 has a loadTime of 2500.
        bus.OnModeChangeLoadStarted += _ => m_loadStartTime = MillisecondsSinceStart;
        bus.OnModeChangeLoadFinished += (mode, _) => Event("Load", isSegmented: false)
            .AddString("loadType", mode.ToString())
            .AddInt("loadTime", MillisecondsSinceStart - m_loadStartTime)
            .Send();
        bus.OnSkillApplied += OnSkillApplied;
        // Unlocks and level gains share one handler, because the level sent with the event tells
        // them apart.
        bus.OnSkillUnlocked += OnSkillProgress;
        bus.OnSkillLevelIncreased += OnSkillProgress;
        bus.OnPrestigeSkillUnlocked += OnSkillProgress;
        bus.OnPrestigeSkillLevelIncreased += OnSkillProgress;
        bus.OnIdleGeneratorPurchased += static friend => SendProgress("Fan", friend.ID, friend.Level);
        bus.OnStickerGained += OnStickerProgress;
        bus.OnStickerLeveled += OnStickerProgress;
        bus.OnItemMerged += OnItemMerged;
        bus.OnIAPPurchaseEnded += OnIAPPurchaseEnded;
        bus.OnFriendViewed += static (user, location) => SendSocial("view_friend", user, location);
        bus.OnGiftSent += static (user, location) => SendSocial("gift_sent", user, location);
        // A friend of 0 and an empty screen mean that there is none, and SendSocial then leaves
        // the attribute out.
        bus.OnOutfitPhotoTaken += static location => SendSocial("photo", 0, location);
        bus.OnShareCodeCopied += static location => SendSocial("share_copy", 0, location);
        bus.OnFriendAdded += static (user, isAccept, location) => SendSocial(isAccept ? "add" : "invite", user, location);
        bus.OnFriendRemoved += static user => SendSocial("delete", user, "");
    }

    private static void OnSkillApplied(Skill skill, bool isPlayerSkill)
    {
        if (!isPlayerSkill)
            return;
        var id = skill.Definition.ID;
        // The number after the last underscore is the power's ID, so "power_3" gives 3. Without an
        // underscore LastIndexOf gives -1 and the whole ID is parsed. What remains must be a whole
        // number, or int.Parse throws.
        Event("Powers")
            .AddInt("powerId", int.Parse(id.AsSpan(id.LastIndexOf('_') + 1), CultureInfo.InvariantCulture))
            .AddInt("powerLevel", (int)skill.Level)
            .Send();
    }

    private static void OnSkillProgress(Skill skill) => SendProgress("Skill", skill.Definition.ID, skill.Level);

    private static void OnStickerProgress(LimitedTimeEventSticker sticker) => SendProgress("Sticker", sticker.ID, sticker.Level);

    /// <summary>
    /// A merge is booked as a trade: one spending event for each item used, naming the new item as
    /// what it was exchanged for, then one gain.
    /// </summary>
    private static void OnItemMerged(AItem primaryItem, AItem?[] mergeItems, AItem newItem)
    {
        var made = GetItemIDForAnx(newItem);
        // The primary item isn't in the array, so it is put in front; OfType skips empty slots. A
        // primary item with slots of one item and one null sends two spending events.
        foreach (var used in mergeItems.Prepend(primaryItem).OfType<AItem>())
            SendCurrency("Currency Spent", "Item", 1, used.Count, made, GetItemIDForAnx(used));
        SendCurrency("Currency Gained", "Item", 1, newItem.Count, "Crafting", made);
    }

    private static void OnIAPPurchaseEnded(IAPDefinition pack, PurchaseState state)
    {
        if (state == PurchaseState.Success)
            Event("Real Purchase Success").AddString("IAP_Name", pack.ProductId).Send();
    }

    private static void SendProgress(string type, string achieved, double level)
    {
        // OnFanBuffProgress can get here without a bus and so without the constructor's check. The
        // level loses its fraction: 4.9 is sent as 4.
        if (Analytics.Exists)
        {
            Event("Progress")
                .AddString("ProgressionType", type)
                .AddString("ProgressAchieved", achieved)
                .AddInt("Level", (int)level)
                .Send();
        }
    }

    private static void SendCurrency(
        string name, string type, double amount, double balance, string exchangedFor, string? itemId = null)
    {
        if (!Analytics.Exists)
            return;
        var exchange = Event(name)
            .AddString("CurrencyType", type)
            .AddDouble("Amount", amount)
            .AddDouble("Balance", balance)
            .AddString("ExchangedFor", exchangedFor);
        // Only item trades pass an ID; for other currencies the attribute is absent, not empty.
        if (itemId is not null)
            exchange.AddString("itemId", itemId);
        exchange.Send();
    }

    /// <summary>
    /// Has no check for analytics, since its callers are the handlers that Listen attaches. A
    /// direct caller would have to check first.
    /// </summary>
    private static void SendSocial(string type, long friend, string screen)
    {
        var meeting = Event("Social");
        if (friend != 0)
            meeting.AddString("friendDunvelid", friend.ToString(CultureInfo.InvariantCulture));
        if (screen.Length > 0)
            meeting.AddString("screen", screen);
        meeting.AddString("type", type).Send();
    }
}
