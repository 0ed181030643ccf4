using System.Text;

namespace CrumbClub.SaveStore;

/// <summary>
/// The first record of a save written for another place than the save file, if it has several others. It holds a digest
/// of their ids and digests, which shows missing records and wrong ids: the digest of a single record covers neither.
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
