namespace CrumbClub.Online;

/// <summary>What is to become of an answer.</summary>
public enum ErrorResponses
{
    /// <summary>The caller gets it.</summary>
    Continue,

    /// <summary>The request is sent again.</summary>
    Retry,

    /// <summary>It is dropped.</summary>
    Fatal,
}
