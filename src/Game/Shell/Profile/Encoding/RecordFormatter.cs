using MessagePack;
using MessagePack.Formatters;
using MessagePack.Internal;

namespace CrumbClub.Game.Shell;

/// <summary>
/// Encodes a record as a map of its members by name, in the order given. A member the save lacks becomes
/// zero or none; one that can't be none keeps what a new record has.
/// </summary>
internal sealed class RecordFormatter<T>(params string[] keys) : IMessagePackFormatter<T?> where T : class
{
    private readonly RecordMember<T>[] m_members = [.. keys.Select(RecordMember<T>.Create)];

    public void Serialize(ref MessagePackWriter writer, T? value, MessagePackSerializerOptions options)
    {
        if (value == null)
        {
            writer.WriteNil();
            return;
        }

        writer.WriteMapHeader(m_members.Length);
        foreach (var member in m_members)
        {
            writer.WriteString(member.Key);
            member.Write(ref writer, value, options);
        }
    }

    public T? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;

        options.Security.DepthStep(ref reader);
        var record = RecordFactory<T>.Create();
        foreach (var member in m_members)
            member.Clear(record);

        var count = reader.ReadMapHeader();
        for (var i = 0; i < count; i++)
        {
            if (Find(CodeGenHelpers.ReadStringSpan(ref reader), i) is { } member)
                member.Read(ref reader, record, options);
            else
                reader.Skip();
        }

        (record as IRepairedAfterReading)?.OnAfterDeserialize();
        reader.Depth--;
        return record;
    }

    /// <summary>The member of that name, looked for first where our own saves have it.</summary>
    private RecordMember<T>? Find(ReadOnlySpan<byte> key, int position)
    {
        for (var i = 0; i < m_members.Length; i++)
        {
            var member = m_members[(position + i) % m_members.Length];
            if (key.SequenceEqual(member.Key))
                return member;
        }

        return null;
    }
}
