using System.Buffers;
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace CrumbClub.SaveStore;

/// <summary>The MD5 digest that tells a damaged record from a sound one.</summary>
public readonly record struct Digest128(uint Word0, uint Word1, uint Word2, uint Word3)
{
    private const int c_bytes = 16;

    public static Digest128 Of(ReadOnlySpan<byte> data)
    {
        Span<byte> bytes = stackalloc byte[c_bytes];
        MD5.HashData(data, bytes);
        return FromBytes(bytes);
    }

    /// <summary>Reads the text form; false, with a zero digest, when the text isn't one.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Digest128 digest)
    {
        Span<byte> bytes = stackalloc byte[c_bytes];
        digest = default;
        if (text.Length != c_bytes * 2
            || Convert.FromHexString(text, bytes, out _, out _) != OperationStatus.Done)
        {
            return false;
        }

        digest = FromBytes(bytes);
        return true;
    }

    /// <summary>The text form: lower-case hexadecimal digits in byte order.</summary>
    public override string ToString()
    {
        Span<byte> bytes = stackalloc byte[c_bytes];
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, Word0);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes[4..], Word1);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes[8..], Word2);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes[12..], Word3);
        return Convert.ToHexStringLower(bytes);
    }

    private static Digest128 FromBytes(ReadOnlySpan<byte> bytes) => new(
        BinaryPrimitives.ReadUInt32LittleEndian(bytes),
        BinaryPrimitives.ReadUInt32LittleEndian(bytes[4..]),
        BinaryPrimitives.ReadUInt32LittleEndian(bytes[8..]),
        BinaryPrimitives.ReadUInt32LittleEndian(bytes[12..]));
}
