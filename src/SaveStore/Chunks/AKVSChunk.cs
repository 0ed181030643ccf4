using MessagePack;

namespace CrumbClub.SaveStore;

/// <summary>A chunk that holds one object of a type the serialiser knows.</summary>
public abstract class AKVSChunk<T> : IKVSChunk where T : class, new()
{
    private T m_data = new();
    private byte[]? m_lastSerialized;

    public T Data => m_data;

    public abstract bool IsModified { get; set; }

    public virtual byte[] ToBytes(bool forceReserialize = false)
    {
        if (m_lastSerialized != null && !IsModified && !forceReserialize)
            return m_lastSerialized;

        m_lastSerialized = KVSSerializer.Instance.Serialize(m_data);
        IsModified = false;
        return m_lastSerialized;
    }

    public virtual void Load(byte[] data)
    {
        m_data = KVSSerializer.Instance.Deserialize<T?>(data)
            ?? throw new MessagePackSerializationException($"The save holds nothing in the place of a {typeof(T).Name}.");
        IsModified = false;
        m_lastSerialized = data;
    }
}
