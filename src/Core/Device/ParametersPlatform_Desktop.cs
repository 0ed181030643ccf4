/*
 * Fills in the facts for a desktop computer once, in the constructor, from the project's
 * configuration, the operating system and the store. Facts it doesn't set, such as Carrier, keep
 * the base class's defaults.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>The facts of a computer. Nothing in them names its owner.</summary>
internal sealed class ParametersPlatform_Desktop : ParametersPlatform
{
    private const string c_installationKey = "param:udid";

    public ParametersPlatform_Desktop(ProjectConfig project, IStoredValues store)
    {
        AppVersionCode = project.BuildNumber;
        BundleIdentifier = project.BuildBundleIdentifier;
        OS = OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "macos" : "linux";
        OsVersion = Environment.OSVersion.Version.ToString();
        DeviceShortName = RuntimeInformation.OSArchitecture.ToString().ToLowerInvariant();
        // Built from the two facts above, so they must be set first.
        DeviceName = $"{OS} {DeviceShortName}";
        // The only device types are "phone" and "tablet".
        DeviceType = "phone";
        (Language, Locale) = ReadLanguage();
        // The first run makes the id and stores it; later runs with the same store read it back.
        UDID = store.GetString(c_installationKey) ?? NewInstallation(store);
    }

    private static (string Language, string Region) ReadLanguage()
    {
        // Takes the first and last parts, so "es-MX" gives es and MX, and "zh-Hans-CN" gives zh
        // and CN.
        var codes = (SystemFacts.Languages.FirstOrDefault() ?? CultureInfo.InstalledUICulture.Name).Split('-', '_');
        // The invariant culture's name is empty, which splits into one empty part.
        if (codes[0].Length == 0)
            return ("en", "GB");
        var region = codes.Length > 1 ? codes[^1] : UsualRegion(codes[0]);
        return (codes[0], region.ToUpperInvariant());
    }

    private static string UsualRegion(string language)
    {
        try
        {
            // For example, "de" becomes "de-DE" and so gives DE.
            return CultureInfo.CreateSpecificCulture(language).Name.Split('-')[^1];
        }
        catch (CultureNotFoundException)
        {
            // The system's settings may contain a language code that .NET doesn't know.
            return "";
        }
    }

    private static string NewInstallation(IStoredValues store)
    {
        var id = Guid.NewGuid().ToString("N");
        store.SetString(c_installationKey, id);
        return id;
    }
}
