using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The player's stickers. Their buffs are permanent, but don't apply at a party.</summary>
public sealed class LimitedTimeEventStickerManager
{
    private readonly GameEventManager m_bus = App.GameEventManager;

    public LimitedTimeEventStickerManager()
    {
        foreach (var saved in ProfileManager.Instance?.PlayerProfile.ClickerProfileEventStickers.Stickers ?? [])
            InitializeSticker(saved.ID ?? "", saved.Level);
        m_bus.OnModeChangeStarted += OnModeChangeStarted;
    }

    /// <summary>In the order in which they came.</summary>
    public List<LimitedTimeEventSticker> StickerCollection { get; } = [];

    public LimitedTimeEventSticker? TryGetSticker(string id) => StickerCollection.Find(sticker => sticker.ID == id);

    /// <summary>A new sticker, or a higher level of one that the player has.</summary>
    public void GainSticker(string id, double level)
    {
        if (InitializeSticker(id, level) is { } gained)
            m_bus.StickerGained(gained);
        else
            SetStickerLevel(id, level);
    }

    /// <summary>Raises the level of a sticker that the player has.</summary>
    public void SetStickerLevel(string id, double level)
    {
        if (TryGetSticker(id) is { } owned && owned.SetLevel(level))
            m_bus.StickerLeveled(owned);
    }

    /// <summary>The sticker that a party is going to pay, to be shown.</summary>
    public static LimitedTimeEventSticker GetEventSticker(LimitedTimeEventDefinition definition, ClickerProfileEvents? eventSave) =>
        new(definition.StickerID, LimitedTimeEventsManager.GetCurrentStickerProgressionIndex(eventSave, definition));

    public void AddAllBuffs() => StickerCollection.ForEach(static sticker => sticker.ApplyBuff());

    public void RemoveAllBuffs() => StickerCollection.ForEach(static sticker => sticker.RemoveBuff());

    public void RemoveEvents() => m_bus.OnModeChangeStarted -= OnModeChangeStarted;

    private LimitedTimeEventSticker? InitializeSticker(string id, double level)
    {
        if (TryGetSticker(id) is not null)
            return null;
        var sticker = new LimitedTimeEventSticker(id, level);
        sticker.ApplyBuff();
        StickerCollection.Add(sticker);
        return sticker;
    }

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        if (mode is ModeType.MainMode or ModeType.DailyDonut)
            AddAllBuffs();
        else if (mode == ModeType.EventMode)
            RemoveAllBuffs();
    }
}
