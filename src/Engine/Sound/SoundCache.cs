using System.Security.Cryptography;
using System.Text;

namespace CrumbClub.Engine;

/// <summary>
/// Keeps rendered sounds on disk, so that the next start renders none anew. A file begins with the digest of what the sound
/// was made from and of what follows: one that is damaged, or older than the sound, is not read.
/// </summary>
internal sealed class SoundCache
{
    private readonly string m_folder;

    public SoundCache(string folder)
    {
        m_folder = folder;
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception exception) when (IsFileTrouble(exception))
        {
            // Without the folder every sound is made anew.
        }
    }

    public PackedSamples? Read(string path, string recipe)
    {
        try
        {
            var file = File.ReadAllBytes(PathOf(path));
            if (file.Length < SHA256.HashSizeInBytes)
                return null;
            var packed = file.AsSpan(SHA256.HashSizeInBytes);
            return Digest(recipe, packed).AsSpan().SequenceEqual(file.AsSpan(0, SHA256.HashSizeInBytes))
                ? PackedSamples.Load(packed)
                : null;
        }
        catch (Exception exception) when (IsFileTrouble(exception))
        {
            return null;
        }
    }

    public void Write(string path, string recipe, PackedSamples samples)
    {
        try
        {
            var packed = samples.Save();
            File.WriteAllBytes(PathOf(path), [.. Digest(recipe, packed), .. packed]);
        }
        catch (Exception exception) when (IsFileTrouble(exception))
        {
            // A full or forbidden disk costs time at the next start, nothing else.
        }
    }

    private static bool IsFileTrouble(Exception exception) => exception is IOException or UnauthorizedAccessException;

    /// <summary>Covers the id of the build, too, since another one may render the same definition differently.</summary>
    private static byte[] Digest(string recipe, ReadOnlySpan<byte> packed)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        digest.AppendData(typeof(SoundCache).Module.ModuleVersionId.ToByteArray());
        digest.AppendData(Encoding.UTF8.GetBytes(recipe));
        digest.AppendData(packed);
        return digest.GetHashAndReset();
    }

    private string PathOf(string path) => Path.Combine(m_folder, path.Replace('/', '.'));
}
