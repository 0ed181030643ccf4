namespace CrumbClub.Engine;

/// <summary>Decides which addresses may leave the game.</summary>
public static class WebAddress
{
    /// <summary>Only web pages and mail: anything else could start programs.</summary>
    public static bool IsSafe(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeMailto
            || ((uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp) && uri.Host.Length > 0));
}
