using MessagePack;
using MessagePack.Formatters;

namespace CrumbClub.SaveStore;

/// <summary>Knows the encoders of the store's own types, and of no other.</summary>
public sealed class KVSResolver : IFormatterResolver
{
    public static readonly KVSResolver Instance = new();

    private static readonly Dictionary<Type, IMessagePackFormatter> s_lookup = new()
    {
        [typeof(Dictionary<string, IKVSValue?>)] = new DictionaryFormatter<string, IKVSValue?>(),
        [typeof(List<IKVSValue?>)] = new ListFormatter<IKVSValue?>(),
        [typeof(IKVSValue)] = new IKVSValueFormatter(),
        [typeof(KVSDictionary)] = KVSRecordFormatter.ForDictionary,
        [typeof(KVSList)] = KVSRecordFormatter.ForList,
        [typeof(KVSValueBool)] = KVSRecordFormatter.For<KVSValueBool, bool>(),
        [typeof(KVSValueByte)] = KVSRecordFormatter.For<KVSValueByte, byte>(),
        [typeof(KVSValueDateTime)] = KVSRecordFormatter.For<KVSValueDateTime, DateTime>(),
        [typeof(KVSValueDecimal)] = KVSRecordFormatter.For<KVSValueDecimal, decimal>(),
        [typeof(KVSValueDouble)] = KVSRecordFormatter.For<KVSValueDouble, double>(),
        [typeof(KVSValueFloat)] = KVSRecordFormatter.For<KVSValueFloat, float>(),
        [typeof(KVSValueInt)] = KVSRecordFormatter.For<KVSValueInt, int>(),
        [typeof(KVSValueLong)] = KVSRecordFormatter.For<KVSValueLong, long>(),
        [typeof(KVSValueShort)] = KVSRecordFormatter.For<KVSValueShort, short>(),
        [typeof(KVSValueString)] = KVSRecordFormatter.For<KVSValueString, string?>(),
        [typeof(KVSValueUInt)] = KVSRecordFormatter.For<KVSValueUInt, uint>(),
        [typeof(KVSValueULong)] = KVSRecordFormatter.For<KVSValueULong, ulong>(),
        [typeof(KVSValueUShort)] = KVSRecordFormatter.For<KVSValueUShort, ushort>(),
    };

    private KVSResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => FormatterCache<T>.Formatter;

    private static class FormatterCache<T>
    {
        public static readonly IMessagePackFormatter<T>? Formatter
            = s_lookup.GetValueOrDefault(typeof(T)) as IMessagePackFormatter<T>;
    }
}
