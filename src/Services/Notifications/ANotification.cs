namespace CrumbClub.Services;

/// <summary>A kind of notification that calls the player back. Its properties are read whenever the player leaves the game.</summary>
public abstract class ANotification
{
    public const string DefaultChannel = "default";
    public const string DefaultIcon = "notification_icon";

    public abstract bool ShouldShow { get; }

    public abstract DateTime NotificationTimeUTC { get; }

    public abstract int NotificationId { get; }

    /// <summary>Identifier for the system; if negative, <see cref="NotificationId"/> is used.</summary>
    public virtual int NotificationGroup => -1;

    public virtual string NotificationChannel => DefaultChannel;

    public virtual string Icon => DefaultIcon;

    public abstract string Title { get; }

    public abstract string Body { get; }

    /// <summary>Link to the part of the game that it opens; null for the start.</summary>
    public virtual string? DeepLink => null;

    /// <summary>Called before the other members are read.</summary>
    public virtual void Prepare()
    {
    }
}
