/*
 * Computes the reflected CRC-32 bit by bit, which WWWDownloader compares with a bundle's
 * description.
 */
namespace CrumbClub.Online;

/// <summary>The checksum of downloads.</summary>
internal static class Crc32
{
    private const uint c_polynomial = 0xEDB88320;

    public static uint Of(ReadOnlySpan<byte> data)
    {
        var sum = uint.MaxValue;
        foreach (var value in data)
        {
            sum ^= value;
            // The product is zero unless the bit shifted out is 1.
            for (var bit = 0; bit < 8; bit++)
                sum = (sum >> 1) ^ ((sum & 1) * c_polynomial);
        }
        return ~sum;
    }
}
