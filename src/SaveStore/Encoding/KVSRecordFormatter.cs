using MessagePack;
using MessagePack.Formatters;

namespace CrumbClub.SaveStore;

/// <summary>Encodes a value record as an array of one element: its content.</summary>
internal sealed class KVSRecordFormatter<TRecord, TContent>(
    Func<TRecord, TContent> getContent, Func<TContent?, TRecord> create) : IMessagePackFormatter<TRecord?>
    where TRecord : class
{
    public void Serialize(ref MessagePackWriter writer, TRecord? value, MessagePackSerializerOptions options)
    {
        if (value == null)
        {
            writer.WriteNil();
            return;
        }

        writer.WriteArrayHeader(1);
        options.Resolver.GetFormatterWithVerify<TContent>().Serialize(ref writer, getContent(value), options);
    }

    public TRecord? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;

        options.Security.DepthStep(ref reader);
        var content = default(TContent);
        var count = reader.ReadArrayHeader();
        for (var i = 0; i < count; i++)
        {
            if (i == 0)
                content = options.Resolver.GetFormatterWithVerify<TContent>().Deserialize(ref reader, options);
            else
                reader.Skip();
        }

        reader.Depth--;
        return create(content);
    }
}

internal static class KVSRecordFormatter
{
    public static IMessagePackFormatter ForDictionary { get; }
        = new KVSRecordFormatter<KVSDictionary, Dictionary<string, IKVSValue?>>(
            dictionary => dictionary.Values, values => new KVSDictionary { Values = values ?? [] });

    public static IMessagePackFormatter ForList { get; }
        = new KVSRecordFormatter<KVSList, List<IKVSValue?>>(list => list.Values, values => new KVSList { Values = values ?? [] });

    public static IMessagePackFormatter For<TRecord, T>() where TRecord : AKVSValueType<T>, new()
        => new KVSRecordFormatter<TRecord, T>(record => record.Value, value => new TRecord { Value = value! });
}
