namespace CrumbClub.Services;

/// <summary>One reason to call the player back. Everything is asked anew whenever the player leaves.</summary>
public abstract class ANotification
{
    public abstract bool ShouldShow { get; }

    public abstract DateTime NotificationTimeUTC { get; }

    public abstract int NotificationId { get; }

    /// <summary>The number that the system knows it by; negative for its own.</summary>
    public virtual int NotificationGroup => -1;

    public virtual string NotificationChannel => "default";

    public virtual string Icon => "notification_icon";

    public abstract string Title { get; }

    public abstract string Body { get; }

    /// <summary>Called before anything is asked.</summary>
    public virtual void Prepare()
    {
    }
}
