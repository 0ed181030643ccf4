/*
 * Casts the parsed root to a dictionary, so only a JSON object will do.
 */
using CrumbClub.Core;

namespace CrumbClub.Online.Tests;

internal static class Json
{
    public static Dictionary<string, object?> Tree(string json) => (Dictionary<string, object?>)JSON.Deserialise(json)!;
}
