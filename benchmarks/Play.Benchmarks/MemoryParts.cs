using System.Globalization;

namespace CrumbClub.Play.Benchmarks;

/// <summary>What this process's memory is made of, as far as the system tells: on Linux.</summary>
internal static class MemoryParts
{
    private const string c_map = "/proc/self/smaps";

    public static void Print()
    {
        if (!File.Exists(c_map))
            return;
        var parts = new Dictionary<string, long>();
        var part = "";
        foreach (var line in File.ReadLines(c_map))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // The first line of each mapping begins with its addresses, the others with a name.
            if (!words[0].EndsWith(':'))
                part = PartOf(words.Length > 5 ? words[5] : "");
            else if (words[0] == "Rss:")
                parts[part] = parts.GetValueOrDefault(part) + long.Parse(words[1], CultureInfo.InvariantCulture);
        }
        var texts = parts.OrderByDescending(static pair => pair.Value).Select(static pair => $"{pair.Key} {pair.Value >> 10}");
        Console.WriteLine($"    in MB: {string.Join(", ", texts)}; of it, .NET objects {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20}");
    }

    private static string PartOf(string mapping) => mapping switch
    {
        "" => "objects and large blocks",
        "[heap]" => "small blocks of libraries",
        _ when mapping.Contains("doublemapper", StringComparison.Ordinal) => "types and compiled code",
        _ when mapping.Contains("libLLVM", StringComparison.Ordinal) || mapping.Contains("_dri", StringComparison.Ordinal) => "software driver",
        _ when mapping.EndsWith(".dll", StringComparison.Ordinal) => ".NET libraries",
        _ when mapping.Contains(".so", StringComparison.Ordinal) => "native libraries",
        _ => "other"
    };
}
