namespace CrumbClub.Services;

/// <summary>How an attempt to upload ended.</summary>
public enum UploadResult
{
    Arrived,

    /// <summary>The folder is gone, or doesn't answer.</summary>
    NoFolder,

    /// <summary>The folder is there but takes no copy, or none could be made.</summary>
    Failed,
}
