using MessagePack;
using MessagePack.Resolvers;

namespace CrumbClub.SaveStore;

/// <summary>Turns the objects of all chunks into compressed bytes and back.</summary>
public sealed class KVSSerializer
{
    private readonly List<IFormatterResolver> m_resolvers =
    [
        KVSResolver.Instance,
        BuiltinResolver.Instance,
        DynamicGenericResolver.Instance,
        PrimitiveObjectResolver.Instance,
        EngineFormatter.Resolver,
    ];

    private MessagePackSerializerOptions m_options;

    public KVSSerializer() => m_options = BuildOptions();

    public static KVSSerializer Instance { get; } = new();

    /// <summary>Adds a resolver that takes precedence over all others, unless it was added before.</summary>
    public void AddResolver(IFormatterResolver newResolver)
    {
        lock (m_resolvers)
        {
            if (m_resolvers.Contains(newResolver))
                return;

            m_resolvers.Insert(0, newResolver);
            m_options = BuildOptions();
        }
    }

    public byte[] Serialize<T>(T value) => MessagePackSerializer.Serialize(value, m_options);

    public T Deserialize<T>(byte[] bytes) => MessagePackSerializer.Deserialize<T>(bytes, m_options);

    private MessagePackSerializerOptions BuildOptions() => MessagePackSerializerOptions.Standard
        .WithResolver(CompositeResolver.Create([.. m_resolvers]))
        .WithCompression(MessagePackCompression.Lz4BlockArray)
        .WithCompressionMinLength(1)
        .WithSecurity(MessagePackSecurity.UntrustedData);
}
