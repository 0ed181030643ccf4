/*
 * Keeps the player's events in m_events, with a copy in the save file. Start loads that copy, the
 * refreshing and score methods replace entries, and the purge methods remove them. Changes are
 * written by StoreEventsOnDisc, which must be called after each change or batch of changes to
 * m_events. On the device each event is one JSON text under its id.
 */
using System.Globalization;
using CrumbClub.Core;
using CrumbClub.SaveStore;

namespace CrumbClub.Online;

/// <summary>The events that the player can take part in. They are kept on the device, and fetched only when changed.</summary>
public sealed partial class LimitedTimeEventService : PlayerService
{
    /// <summary>
    /// Loading and storing both use this key; under another one the events already saved would not
    /// be found.
    /// </summary>
    private const string c_lteStorageKey = "dunv.lte.all";

    private readonly Dictionary<int, LimitedTimeEvent> m_events = [];

    public override string ServiceURLName => "event";

    public override string ServiceVersionString => "v1";

    /// <summary>All known events by their ids.</summary>
    public IReadOnlyDictionary<int, LimitedTimeEvent> CurrentEvents => m_events;

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        // The base call comes first because it sets m_userService, on which IsLoggedIn depends.
        base.Start(requestManager, serviceManager);
        LoadEventsFromDisc();
    }

    public void PurgeEvents(IEnumerable<int> eventIds)
    {
        foreach (var id in eventIds)
            m_events.Remove(id);
        StoreEventsOnDisc();
    }

    /// <summary>Forgets what ended longer ago than the days of grace; false while the service's time isn't known.</summary>
    public bool PurgeAllExpiredEvents(int withDaysGrace, HashSet<int>? excluded = null)
    {
        // The device's clock is no substitute: set wrongly, it could make running events look
        // expired. A missing TimeService is treated like an unreliable one.
        if (CoreObjectManager.ServiceManager?.GetService<TimeService>()
            is not { ServerTimeReliability: TimeService.Reliability.TimeReliable } time)
            return false;
        // With a grace of 2 at noon on day 10 the cutoff is noon on day 8; an event that ended
        // exactly then is kept, as the comparison is strict.
        var cutoff = time.ComputedCurrentServerTime.AddDays(-withDaysGrace);
        // The ids are copied to a list first, so PurgeEvents doesn't remove entries from a
        // dictionary still being enumerated.
        PurgeEvents([.. m_events.Where(entry => excluded?.Contains(entry.Key) != true && entry.Value.EndTime < cutoff)
            .Select(entry => entry.Key)]);
        return true;
    }

    private void LoadEventsFromDisc()
    {
        if (DefaultSave.Instance.GetDictionary(c_lteStorageKey) is not { } stored)
            return;
        foreach (var key in stored.Keys)
        {
            // One bad key or unreadable text costs only that entry; the others still load.
            if (!int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
                continue;
            if (Read(TextOf(stored, key)) is { } known)
                m_events[id] = known;
        }

        static LimitedTimeEvent? Read(string? text)
        {
            try
            {
                // JSON that isn't an object becomes null through the cast, and so does an event
                // lacking a required value.
                return LimitedTimeEvent.CreateFromDataTree(JSON.Deserialise(text) as Dictionary<string, object?>);
            }
            catch (Exception exception) when (exception is FormatException or OverflowException)
            {
                return null;
            }
        }
    }

    /// <summary>Null also for an entry of another kind.</summary>
    private static string? TextOf(KVSDictionary stored, string key)
    {
        try
        {
            return stored.GetString(key);
        }
        catch (KVSTypeException)
        {
            return null;
        }
    }

    private void StoreEventsOnDisc()
    {
        var events = m_events.ToDictionary(
            entry => entry.Key.ToString(CultureInfo.InvariantCulture),
            entry => JSON.Serialise(entry.Value.GenerateDataTree()));
        // Equal counts plus an equal text for each event prove that both sides match, since keys
        // are unique. The count matters: after a purge the remaining texts still match, and only
        // the number shows that something must go.
        var stored = DefaultSave.Instance.GetDictionary(c_lteStorageKey, createIfDoesntExist: true)!;
        // Called every minute, and any change rewrites the whole save file.
        if (stored.Keys.Count == events.Count && events.All(entry => TextOf(stored, entry.Key) == entry.Value))
            return;
        // Clearing first removes the entries of purged events, which the loop below would leave
        // behind.
        stored.Clear();
        foreach (var (key, text) in events)
            stored.SetString(key, text);
        DefaultSave.Instance.SaveSoon();
    }
}
