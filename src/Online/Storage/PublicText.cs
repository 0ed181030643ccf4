using System.Globalization;

namespace CrumbClub.Online;

/// <summary>What a player shows to all others, as last seen.</summary>
public abstract class PublicText
{
    public long UserID { get; init; }

    public string State { get; private set; } = "";

    /// <summary>When it was last seen, in seconds of real time.</summary>
    public double LastReadTime { get; private set; }

    public double TimeSinceLastRead => RealTime.SinceStartUp - LastReadTime;

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"[{GetType().Name}: UserID={UserID}, State={State}, TimeSinceLastRead={(float)TimeSinceLastRead}]");

    internal void Update(string state)
    {
        LastReadTime = RealTime.SinceStartUp;
        State = state;
    }
}
