using System.Globalization;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Adds the game's version, the device and the time to the support link.</summary>
public sealed class DefaultSupportInfoProvider : ISupportInfoProvider
{
    public void AppendSupportArgs(Dictionary<string, string> argsDictionary)
    {
        argsDictionary["os"] = Parameters.OS;
        argsDictionary["osversion"] = Parameters.OsVersion;
        argsDictionary["device"] = Parameters.DeviceName;
        argsDictionary["locale"] = Parameters.Locale;
        argsDictionary["appname"] = Parameters.AppShortName;
        argsDictionary["bundleversion"] = Parameters.AppVersion;
        argsDictionary["datetime"] = Stage.Current.Clock.UtcNow.ToLocalTime()
            .ToString("dd-MM-yyyy HH:mm", CultureInfo.InvariantCulture);
    }
}
