namespace CrumbClub.Services;

/// <summary>One reason to call the player back. Everything is asked anew whenever the player leaves.</summary>
public abstract class ANotification
{
    public const string DefaultChannel = "default";
    public const string DefaultIcon = "notification_icon";

    public abstract bool ShouldShow { get; }

    public abstract DateTime NotificationTimeUTC { get; }

    public abstract int NotificationId { get; }

    /// <summary>The number that the system knows it by; negative for its own.</summary>
    public virtual int NotificationGroup => -1;

    public virtual string NotificationChannel => DefaultChannel;

    public virtual string Icon => DefaultIcon;

    public abstract string Title { get; }

    public abstract string Body { get; }

    /// <summary>Where in the game it leads; none for its beginning.</summary>
    public virtual string? DeepLink => null;

    /// <summary>Called before anything is asked.</summary>
    public virtual void Prepare()
    {
    }
}
