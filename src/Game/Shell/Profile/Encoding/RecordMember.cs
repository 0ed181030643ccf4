using System.Collections;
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

    /// <summary>
    /// A list of non-nullable records, from which null entries are dropped. Lists of texts and numbers keep theirs,
    /// since their positions may match those of another list.
    /// </summary>
    private readonly bool m_isRecordList;
    private IMessagePackFormatter<TValue>? m_formatter;

    public RecordMember(PropertyInfo property)
        : base(property.Name)
    {
        m_get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();
        m_set = property.SetMethod?.CreateDelegate<Action<TRecord, TValue?>>();
        var nullability = new NullabilityInfoContext().Create(property);
        m_isOptional = typeof(TValue).IsValueType || nullability.WriteState == NullabilityState.Nullable;
        m_isRecordList = typeof(TValue).IsAssignableTo(typeof(IList))
            && nullability.GenericTypeArguments is [{ WriteState: NullabilityState.NotNull, Type: { IsClass: true } entry }]
            && entry != typeof(string);
    }

    public override void Write(ref MessagePackWriter writer, TRecord record, MessagePackSerializerOptions options)
        => Formatter(options).Serialize(ref writer, m_get(record), options);

    public override void Read(ref MessagePackReader reader, TRecord record, MessagePackSerializerOptions options)
    {
        var value = Formatter(options).Deserialize(ref reader, options);
        // NaN and infinity would spread to everything calculated from them, and into later saves.
        if (value is double number && !double.IsFinite(number))
            value = default;
        if (m_isRecordList && value is IList records)
            DropMissing(records);
        Set(record, value);
    }

    public override void Clear(TRecord record) => Set(record, default);

    private static void DropMissing(IList records)
    {
        for (var i = records.Count - 1; i >= 0; i--)
        {
            if (records[i] is null)
                records.RemoveAt(i);
        }
    }

    private void Set(TRecord record, TValue? value)
    {
        if (m_isOptional || value != null)
            m_set?.Invoke(record, value);
    }

    private IMessagePackFormatter<TValue> Formatter(MessagePackSerializerOptions options)
        => m_formatter ??= options.Resolver.GetFormatterWithVerify<TValue>();
}
