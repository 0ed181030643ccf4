using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Keeps tokens and session ids out of logs.</summary>
internal static class Credentials
{
    public const string MASK = "***";

    /// <summary>A JSON tree as text, without the values of tokens and sessions.</summary>
    public static string ToMaskedText(object? tree) =>
        JSON.Serialise(Mask(tree), applyFormatting: false, disableCharacterReEncoding: true);

    private static object? Mask(object? tree) => tree switch
    {
        Dictionary<string, object?> map => map.ToDictionary(
            entry => entry.Key, entry => IsSecret(entry.Key) ? MASK : Mask(entry.Value)),
        List<object?> list => list.ConvertAll(Mask),
        _ => tree,
    };

    private static bool IsSecret(string key) =>
        key.Equals("token", StringComparison.OrdinalIgnoreCase) || key == DunvelRequestManager.SESSION_HEADER;
}
