using System.Text.RegularExpressions;

namespace CrumbClub.Online;

/// <summary>Keeps what logs a player in out of logs.</summary>
internal static partial class Credentials
{
    public const string MASK = "***";

    /// <summary>JSON text without the values of tokens and sessions.</summary>
    public static string Mask(string json) => Secrets().Replace(json, $"$1\"{MASK}\"");

    [GeneratedRegex("""("(?:token|session_id)"\s*:\s*)(?:"(?:[^"\\]|\\.)*"?|[^\s",\[\]{}]+)""", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Secrets();
}
