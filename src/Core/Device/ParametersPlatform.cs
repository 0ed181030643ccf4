namespace CrumbClub.Core;

/// <summary>What the device tells about itself; a subclass for each platform fills it in.</summary>
public abstract class ParametersPlatform
{
    public string AppVersionCode { get; protected set; } = Parameters.UnknownParamString;

    public string BundleIdentifier { get; protected set; } = Parameters.UnknownParamString;

    public string Carrier { get; protected set; } = Parameters.UnknownParamString;

    public string DeviceName { get; protected set; } = Parameters.UnknownParamString;

    public string DeviceShortName { get; protected set; } = Parameters.UnknownParamString;

    public string DeviceType { get; protected set; } = Parameters.UnknownParamString;

    public bool IsTablet { get; protected set; }

    /// <summary>The language's two-letter code, such as "es".</summary>
    public string Language { get; protected set; } = Parameters.UnknownParamString;

    /// <summary>The region's two-letter code, such as "MX".</summary>
    public string Locale { get; protected set; } = Parameters.UnknownParamString;

    public string OS { get; protected set; } = Parameters.UnknownParamString;

    public string OsVersion { get; protected set; } = Parameters.UnknownParamString;

    /// <summary>A unique id of this installation.</summary>
    public string UDID { get; protected set; } = Parameters.UnknownParamString;

    public int SecurityScore { get; set; } = Parameters.UnknownParamInt;

    public string AdvertisingID { get; protected set; } = "";

    public bool IsAdvertisingTrackingEnabled { get; protected set; }

    public string AdvertisingIDType { get; protected set; } = Parameters.UnknownParamString;
}
