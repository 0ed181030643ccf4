using System.Reflection;
using System.Text;
using MessagePack;
using MessagePack.Formatters;

namespace CrumbClub.Game.Shell;

/// <summary>One member of a saved record, under the name it has in the save.</summary>
internal abstract class RecordMember<TRecord>(string name)
{
    public byte[] Key { get; } = Encoding.UTF8.GetBytes(name);

    public abstract void Write(ref MessagePackWriter writer, TRecord record, MessagePackSerializerOptions options);

    public abstract void Read(ref MessagePackReader reader, TRecord record, MessagePackSerializerOptions options);

    /// <summary>Makes the member what it is when the save has nothing for it.</summary>
    public abstract void Clear(TRecord record);

    public static RecordMember<TRecord> Create(string name)
    {
        var property = typeof(TRecord).GetProperty(name)
            ?? throw new MissingMemberException(typeof(TRecord).Name, name);
        var type = typeof(RecordMember<,>).MakeGenericType(typeof(TRecord), property.PropertyType);
        return (RecordMember<TRecord>)Activator.CreateInstance(type, property)!;
    }
}

internal sealed class RecordMember<TRecord, TValue> : RecordMember<TRecord>
{
    private readonly Func<TRecord, TValue> m_get;
    private readonly Action<TRecord, TValue?>? m_set;
    private readonly bool m_isOptional;
    private IMessagePackFormatter<TValue>? m_formatter;

    public RecordMember(PropertyInfo property)
        : base(property.Name)
    {
        m_get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();
        m_set = property.SetMethod?.CreateDelegate<Action<TRecord, TValue?>>();
        m_isOptional = typeof(TValue).IsValueType
            || new NullabilityInfoContext().Create(property).WriteState == NullabilityState.Nullable;
    }

    public override void Write(ref MessagePackWriter writer, TRecord record, MessagePackSerializerOptions options)
        => Formatter(options).Serialize(ref writer, m_get(record), options);

    public override void Read(ref MessagePackReader reader, TRecord record, MessagePackSerializerOptions options)
        => Set(record, Formatter(options).Deserialize(ref reader, options));

    public override void Clear(TRecord record) => Set(record, default);

    private void Set(TRecord record, TValue? value)
    {
        if (m_isOptional || value != null)
            m_set?.Invoke(record, value);
    }

    private IMessagePackFormatter<TValue> Formatter(MessagePackSerializerOptions options)
        => m_formatter ??= options.Resolver.GetFormatterWithVerify<TValue>();
}
