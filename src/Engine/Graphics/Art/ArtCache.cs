using System.IO.Compression;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace CrumbClub.Engine;

/// <summary>
/// Keeps finished bitmaps on disk, so that the next start draws none anew. A file begins with the digest of what follows: one
/// that is damaged is not read. Any thread may use it.
/// </summary>
internal sealed class ArtCache
{
    private const long c_greatestSize = 200 << 20;
    private const int c_greatestSide = 16384;

    private readonly string m_folder;

    public ArtCache(string folder)
    {
        m_folder = folder;
        try
        {
            var files = Directory.CreateDirectory(folder).GetFiles();
            // Changed drawings and other window sizes leave files behind that nobody asks for again.
            if (files.Sum(file => file.Length) > c_greatestSize)
                Array.ForEach(files, file => file.Delete());
        }
        catch (Exception exception) when (IsFileTrouble(exception))
        {
            // Without the folder every drawing is made anew.
        }
    }

    public ArtBitmap? Read(string key)
    {
        try
        {
            using var stream = File.OpenRead(PathOf(key));
            Span<byte> digest = stackalloc byte[SHA256.HashSizeInBytes];
            stream.ReadExactly(digest);
            if (!digest.SequenceEqual(SHA256.HashData(stream)))
                return null;
            stream.Position = digest.Length;
            using var file = new BinaryReader(new DeflateStream(stream, CompressionMode.Decompress));
            var size = new Vector2(file.ReadSingle(), file.ReadSingle());
            var padding = new Vector4(file.ReadSingle(), file.ReadSingle(), file.ReadSingle(), file.ReadSingle());
            var (width, height) = (file.ReadInt32(), file.ReadInt32());
            if (width is < 1 or > c_greatestSide || height is < 1 or > c_greatestSide)
                return null;
            var pixels = new PixelBlock(width * height * 4);
            file.BaseStream.ReadExactly(pixels.Span);
            return new ArtBitmap(size, padding, width, height, pixels);
        }
        catch (Exception exception) when (IsFileTrouble(exception))
        {
            return null;
        }
    }

    public void Write(string key, ArtBitmap bitmap)
    {
        var path = PathOf(key);
        var draft = $"{path}.{Environment.CurrentManagedThreadId}";
        try
        {
            using (var stream = File.Create(draft))
            {
                stream.Position = SHA256.HashSizeInBytes;
                WriteBitmap(new DeflateStream(stream, CompressionLevel.Fastest, leaveOpen: true), bitmap);
                stream.Position = SHA256.HashSizeInBytes;
                var digest = SHA256.HashData(stream);
                stream.Position = 0;
                stream.Write(digest);
            }

            File.Move(draft, path, overwrite: true);
        }
        catch (Exception exception) when (IsFileTrouble(exception))
        {
            // A full or forbidden disk costs time at the next start, nothing else.
        }
    }

    private static void WriteBitmap(Stream stream, ArtBitmap bitmap)
    {
        using var file = new BinaryWriter(stream);
        foreach (var measure in (ReadOnlySpan<float>)
            [bitmap.Size.X, bitmap.Size.Y, bitmap.Padding.X, bitmap.Padding.Y, bitmap.Padding.Z, bitmap.Padding.W])
            file.Write(measure);
        file.Write(bitmap.Width);
        file.Write(bitmap.Height);
        file.Write(bitmap.Pixels.Span);
    }

    private static bool IsFileTrouble(Exception exception) =>
        exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException
            or OverflowException;

    private string PathOf(string key) =>
        Path.Combine(m_folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)).AsSpan(0, 16)));
}
