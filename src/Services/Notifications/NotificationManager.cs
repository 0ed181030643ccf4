using CrumbClub.Core;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>Schedules notifications when the game is minimised or quit, if the player agreed to them, and cancels them on return.</summary>
public abstract partial class NotificationManager<T> : Singleton<T> where T : NotificationManager<T>, new()
{
    private const string HAS_ASKED_KEY = "Notifications.HasAsked";
    private const string HAS_REGISTERED_KEY = "Notifications.HasRegistered";
    private const string c_isWantedKey = "Notifications.IsWanted";

    private readonly List<ANotification> m_allNotifications = [];
    private readonly List<Action<bool, string?>> m_registerResponses = [];

    /// <summary>The player was asked and gave an answer.</summary>
    public static bool HasAskedForNotifications => DefaultSave.Instance.GetBool(HAS_ASKED_KEY, false);

    /// <summary>The player wants notifications. Older saves have no such value, so there the registration counts.</summary>
    public static bool IsWanted =>
        DefaultSave.Instance.GetBool(c_isWantedKey, DefaultSave.Instance.GetBool(HAS_REGISTERED_KEY, false));

    /// <summary>Whether push messages reach this device, as far as is known.</summary>
    public static bool HasRegistered => DefaultSave.Instance.GetBool(HAS_REGISTERED_KEY, true);

    /// <summary>Notifications that are due within so many minutes are skipped.</summary>
    protected virtual double MinNotificationDelay => 0.2;

    /// <summary>Cancels all scheduled notifications and collects their kinds anew; safe to repeat.</summary>
    public void Initialise()
    {
        CancelAll();
        Application.ApplicationQuit -= ScheduleLocalNotifications;
        Application.ApplicationQuit += ScheduleLocalNotifications;
        Application.ApplicationPaused -= OnAppPaused;
        Application.ApplicationPaused += OnAppPaused;
        Log.Info(LogID.NOTIFICATIONS, "Adding Notifications...");
        m_allNotifications.Clear();
        PopulateNotifications(m_allNotifications);
    }

    /// <summary>Stores whether the player wants notifications.</summary>
    public static void RegisterForNotifications(bool isWanted)
    {
        DefaultSave.Instance.SetBool(HAS_ASKED_KEY, true);
        DefaultSave.Instance.SetBool(HAS_REGISTERED_KEY, isWanted);
        DefaultSave.Instance.SetBool(c_isWantedKey, isWanted);
        if (isWanted)
            Instance.RegisterForNotifications(null);
    }

    /// <summary>Registers the device for push messages. The answer is success with a token, or the reason why not.</summary>
    public void RegisterForNotifications(Action<bool, string?>? callback)
    {
        if (callback is not null)
            m_registerResponses.Add(callback);
        PushNotifications.Instance.RegisterDevice();
        DefaultSave.Instance.SetBool(HAS_ASKED_KEY, true);
        DefaultSave.Instance.Save();
    }

    /// <summary>The same as a task. It never completes on systems without push messages.</summary>
    public Task<(bool Success, string? Message)> RegisterForNotifications()
    {
        var answer = new TaskCompletionSource<(bool, string?)>();
        RegisterForNotifications((success, message) => answer.SetResult((success, message)));
        return answer.Task;
    }

    public void CancelAll()
    {
        Log.Verbose(LogID.NOTIFICATIONS, "Canceling all notifications");
        LocalNotifications.Instance.CancelAllNotifications();
    }

    protected abstract void PopulateNotifications(List<ANotification> notifications);

    protected override void OnWake()
    {
        base.OnWake();
        PushNotifications.Instance.DeviceRegistered += OnNotificationsRegistered;
        PushNotifications.Instance.DeviceRegistrationError += OnNotificationsError;
    }

    protected override void OnDestroy()
    {
        if (PushNotifications.Exists)
        {
            PushNotifications.Instance.DeviceRegistered -= OnNotificationsRegistered;
            PushNotifications.Instance.DeviceRegistrationError -= OnNotificationsError;
        }

        base.OnDestroy();
    }

    private void OnNotificationsRegistered(string token)
    {
        Log.Info(LogID.NOTIFICATIONS, "OnNotificationsRegistered");
        FireResponse(true, token);
    }

    private void OnNotificationsError(string message) => FireResponse(false, message);

    private void FireResponse(bool success, string message)
    {
        // Local notifications need no registration, so its result must not change the player's choice.
        DefaultSave.Instance.SetBool(c_isWantedKey, IsWanted);
        DefaultSave.Instance.SetBool(HAS_REGISTERED_KEY, success);
        DefaultSave.Instance.Save();
        Action<bool, string?>[] responses = [.. m_registerResponses];
        m_registerResponses.Clear();
        foreach (var response in responses)
            response(success, message);
    }

    private void OnAppPaused(bool isPaused)
    {
        if (isPaused)
            ScheduleLocalNotifications();
        else
            CancelAll();
    }
}
