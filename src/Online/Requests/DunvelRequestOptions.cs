namespace CrumbClub.Online;

/// <summary>The service's names for the options of a request.</summary>
public static class DunvelRequestOptions
{
    public const Request.Options None = Request.Options.None;
    public const Request.Options RequireAuth = Request.Options.RequireAuth;
    public const Request.Options OneAtATime = Request.Options.OneAtATime;
    public const Request.Options AutoRetry = Request.Options.AutoRetry;

    /// <summary>Sends the arguments without the signed envelope.</summary>
    public const Request.Options NoVerification = Request.Options.ImplementationDefined1;
}
