using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>A scheduled notification.</summary>
public sealed record LocalNotification
{
    public int Identifier { get; init; }

    public string Icon { get; init; } = "";

    public string Title { get; init; } = "";

    public string Message { get; init; } = "";

    public DateTime ScheduledTimeUTC { get; init; }

    /// <summary>Position among the scheduled notifications, from 1.</summary>
    public int BadgeNumber { get; init; }

    /// <summary>Replaces <see cref="Identifier"/> for the system, unless negative.</summary>
    public int SystemIdentifier { get; init; } = -1;

    public string Channel { get; init; } = "";

    public Uri? DeepLink { get; init; }

    /// <summary>The notification as JSON, as notification systems take it.</summary>
    public override string ToString()
    {
        var request = new Dictionary<string, object?>
        {
            ["title"] = Title,
            ["message"] = Message,
            ["small_icon"] = Icon,
            ["badge_number"] = BadgeNumber,
            ["notification_id"] = SystemIdentifier >= 0 ? SystemIdentifier : Identifier,
            ["channel_id"] = Channel,
        };
        if (DeepLink is not null)
            request.Add("deep_link", DeepLink.PathAndQuery);
        return JSON.Serialise(request);
    }
}
