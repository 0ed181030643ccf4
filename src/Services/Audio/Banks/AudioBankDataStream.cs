using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>A bank's file. A few streams stay open, so that opening it again costs nothing.</summary>
internal sealed class AudioBankDataStream(string path) : ISoundBank, IDisposable
{
    private const int c_mostIdle = 8;

    private readonly ConcurrentRingBuffer<Stream> m_streamPool = new(c_mostIdle);

    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(path);

    public Stream Open() => m_streamPool.TryDequeue(out var stream) ? stream : File.OpenRead(path);

    public void Close(Stream stream)
    {
        stream.Position = 0;
        if (m_streamPool.TryEnqueue(stream))
            return;
        Log.Warning(LogID.AUDIO, "[Close Audio Bank] Unable to return file stream to pool! Pool size too small?");
        stream.Dispose();
    }

    public void Dispose()
    {
        while (m_streamPool.TryDequeue(out var stream))
            stream.Dispose();
    }
}
