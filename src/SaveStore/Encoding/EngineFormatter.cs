using System.Numerics;
using CrumbClub.Engine;
using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;

namespace CrumbClub.SaveStore;

/// <summary>Encodes a value of the engine as an array of its four numbers.</summary>
internal sealed class EngineFormatter<T>(Func<T, Vector4> toNumbers, Func<Vector4, T> create) : IMessagePackFormatter<T>
{
    public void Serialize(ref MessagePackWriter writer, T value, MessagePackSerializerOptions options) =>
        options.Resolver.GetFormatterWithVerify<Vector4>().Serialize(ref writer, toNumbers(value), options);

    public T Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) =>
        create(options.Resolver.GetFormatterWithVerify<Vector4>().Deserialize(ref reader, options));
}

internal static class EngineFormatter
{
    /// <summary>The engine's own values; its vectors and matrices are those of .NET, which are known.</summary>
    public static IFormatterResolver Resolver { get; } = CompositeResolver.Create(
        new EngineFormatter<Colour>(static colour => colour.ToVector(), static at => new Colour(at.X, at.Y, at.Z, at.W)),
        new EngineFormatter<Rect>(
            static rect => new Vector4(rect.X, rect.Y, rect.Width, rect.Height), static at => new Rect(at.X, at.Y, at.Z, at.W)));
}
