namespace CrumbClub.SaveStore;

/// <summary>
/// A chunk whose type its owner defines. Until the owner calls <see cref="Parse{T}"/>, and as long as the bytes can't be
/// read, it keeps them unchanged.
/// </summary>
public sealed class KVSCustomChunk : IKVSChunk
{
    private IKVSChunk? m_customParser;
    private Func<IKVSChunk>? m_newParser;
    private byte[] m_loadedBytes = [];

    /// <summary>Whether the owner has called <see cref="Parse{T}"/>.</summary>
    public bool HasOwner => m_customParser != null;

    public bool IsModified
    {
        get => m_customParser is { IsModified: true };
        set
        {
            if (m_customParser != null)
                m_customParser.IsModified = value;
        }
    }

    public byte[] ToBytes(bool forceReserialize = false) => m_customParser?.ToBytes(forceReserialize) ?? m_loadedBytes;

    public void Load(byte[] data)
    {
        m_customParser?.Load(data);
        m_loadedBytes = data;
    }

    /// <summary>Throws when the record's owner could not read these bytes.</summary>
    public void Check(byte[] data) => m_newParser?.Invoke().Load(data);

    /// <summary>The typed record, always the same object.</summary>
    public T Parse<T>() where T : class, IKVSChunk, new()
    {
        if (m_customParser != null)
            return m_customParser as T ?? throw new KVSTypeException(typeof(T), m_customParser.GetType());

        var parser = new T();
        if (m_loadedBytes.Length > 0)
            parser.Load(m_loadedBytes);
        m_customParser = parser;
        m_newParser = static () => new T();
        return parser;
    }
}
