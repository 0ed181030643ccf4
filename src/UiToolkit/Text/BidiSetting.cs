namespace CrumbClub.UiToolkit;

/// <summary>Which way a label runs; it can leave that to a setting that all labels share.</summary>
public enum BidiSetting
{
    Off = 0,
    UseGlobalFlag = 2,
    DetectFromText = 3,
    LeftToRight = 4,
    RightToLeft = 5
}
