using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>The notifications for a player who is away.</summary>
public sealed class GameNotifications : NotificationManager<GameNotifications>
{
    private enum Ids
    {
        EventEnd = 1,
        EventStart = 2,
        DailyDonuts = 3,
        Reminder = 4,
    }

    private static DateTime Now => Stage.Current.Clock.UtcNow;

    private static bool HasParties => FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SpecialEvents);

    private static LimitedTimeEvent? NextParty => HasParties ? LimitedTimeEventsManager.Instance?.NextEvents.FirstOrDefault() : null;

    private static LimitedTimeEvent? Party => HasParties ? LimitedTimeEventsManager.Instance?.CurrentEvent : null;

    private static LimitedTimeEvent? Donuts => LimitedTimeEventsManager.Instance?.DailyDonutsEventManager.CurrentDailyDonutEvent;

    protected override void PopulateNotifications(List<ANotification> notifications) => notifications.AddRange(
    [
        new GameNotification(Ids.Reminder, -1, "Reminder", static () => Now.AddHours(1)),
        new GameNotification(Ids.DailyDonuts, -1, "Donuts", static () => Donuts?.EndDate),
        new GameNotification(Ids.EventStart, -1, "EventStart", static () => NextParty?.StartDate),
        new GameNotification(Ids.EventEnd, -1, "EventEnd", static () => Party?.EndDate),
        .. new[] { 1, 3, 7, 14 }.Select(static days =>
            new GameNotification(Ids.Reminder, 1, "Reminder", () => Now.AddDays(days))),
    ]);

    /// <summary>A notification with texts of the game. It isn't sent when there is no time for it.</summary>
    private sealed class GameNotification(Ids id, int group, string text, Func<DateTime?> time) : ANotification
    {
        public override bool ShouldShow => time() is not null;

        public override DateTime NotificationTimeUTC => time() ?? default;

        public override int NotificationId => (int)id;

        public override int NotificationGroup => group;

        public override string Title => Interface.LocalizationUtil.GetLocalization($"LocalNotification{text}Header");

        public override string Body => Interface.LocalizationUtil.GetLocalization($"LocalNotification{text}Body");
    }
}
