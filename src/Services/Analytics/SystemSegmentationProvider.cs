using System.Globalization;
using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>Adds the player's club id and the advertising id.</summary>
public sealed class SystemSegmentationProvider : ICommonSegmentationProvider
{
    /// <summary>The player's number with the club's service; none before the first login.</summary>
    [field: ThreadStatic]
    public static Func<long>? DunvelId { get; set; }

    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        if (DunvelId?.Invoke() is { } id and not 0)
            e.AddString(ParameterIDs.DUNVEL_ID, id.ToString(CultureInfo.InvariantCulture));
        e.AddString(ParameterIDs.ADVERTIZING_ID, Parameters.IsAdvertisingTrackingEnabled ? Parameters.AdvertisingID : "null");
    }
}
