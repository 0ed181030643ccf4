using System.Text;

namespace CrumbClub.SaveStore;

/// <summary>
/// The first record of a save that travels without a backup, if it has several. It vouches for the others: none is missing, and each
/// stands under its own id, which a record's digest doesn't cover.
/// </summary>
internal static class SaveSeal
{
    public const uint ID = uint.MaxValue;

    private static ReadOnlySpan<byte> Mark => "These records belong together: "u8;

    public static byte[] Of(IEnumerable<SaveRecord> records)
    {
        var list = string.Concat(records.Select(static record => $"{record.Id}:{record.Digest};"));
        return [.. Mark, .. Encoding.ASCII.GetBytes(Digest128.Of(Encoding.ASCII.GetBytes(list)).ToString())];
    }

    public static bool IsSeal(SaveRecord record) => record.Data.AsSpan().StartsWith(Mark);
}
