using MessagePack;
using MessagePack.Formatters;

namespace CrumbClub.SaveStore;

/// <summary>Encodes a value of any type together with a key that names the type.</summary>
internal sealed class IKVSValueFormatter : IMessagePackFormatter<IKVSValue?>
{
    /// <summary>In the order of their type keys, which saved files rely on: only append.</summary>
    private static readonly IBranch[] s_branches =
    [
        new Branch<KVSValueBool>(),
        new Branch<KVSValueByte>(),
        new Branch<KVSValueShort>(),
        new Branch<KVSValueUShort>(),
        new Branch<KVSValueInt>(),
        new Branch<KVSValueUInt>(),
        new Branch<KVSValueLong>(),
        new Branch<KVSValueULong>(),
        new Branch<KVSValueFloat>(),
        new Branch<KVSValueDouble>(),
        new Branch<KVSValueDecimal>(),
        new Branch<KVSValueString>(),
        new Branch<KVSValueDateTime>(),
        new Branch<KVSDictionary>(),
        new Branch<KVSList>(),
    ];

    private static readonly Dictionary<Type, int> s_keys
        = s_branches.Select((branch, key) => (branch.Type, key)).ToDictionary(pair => pair.Type, pair => pair.key);

    private interface IBranch
    {
        Type Type { get; }

        void Serialize(ref MessagePackWriter writer, IKVSValue value, MessagePackSerializerOptions options);

        IKVSValue? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options);
    }

    public void Serialize(ref MessagePackWriter writer, IKVSValue? value, MessagePackSerializerOptions options)
    {
        if (value == null || !s_keys.TryGetValue(value.GetType(), out var key))
        {
            writer.WriteNil();
            return;
        }

        writer.WriteArrayHeader(2);
        writer.WriteInt32(key);
        s_branches[key].Serialize(ref writer, value, options);
    }

    public IKVSValue? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;
        if (reader.ReadArrayHeader() != 2)
            throw new InvalidOperationException($"Invalid Union data was detected. Type:global::{typeof(IKVSValue).FullName}");

        var key = reader.ReadInt32();
        if (key >= 0 && key < s_branches.Length)
            return s_branches[key].Deserialize(ref reader, options);

        reader.Skip();
        return null;
    }

    private sealed class Branch<T> : IBranch where T : class, IKVSValue
    {
        public Type Type => typeof(T);

        public void Serialize(ref MessagePackWriter writer, IKVSValue value, MessagePackSerializerOptions options)
            => options.Resolver.GetFormatterWithVerify<T>().Serialize(ref writer, (T)value, options);

        public IKVSValue? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
            => options.Resolver.GetFormatterWithVerify<T>().Deserialize(ref reader, options);
    }
}
