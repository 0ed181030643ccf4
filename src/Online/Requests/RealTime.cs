using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>Seconds that neither pause nor slow down with the game.</summary>
internal static class RealTime
{
    public static double SinceStartUp => Stage.Current.Clock.Seconds;
}
