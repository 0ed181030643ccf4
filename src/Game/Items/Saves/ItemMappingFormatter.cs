/*
 * Writes an ItemMapping to MessagePack by position, id first and stars second, and reads it back
 * while tolerating arrays of other lengths.
 */
using MessagePack;
using MessagePack.Formatters;

namespace CrumbClub.Game.Items;

/// <summary>Encodes an outfit piece as an array of its id and its stars.</summary>
internal sealed class ItemMappingFormatter : IMessagePackFormatter<ItemMapping>
{
    public void Serialize(ref MessagePackWriter writer, ItemMapping value, MessagePackSerializerOptions options)
    {
        writer.WriteArrayHeader(2);
        writer.Write(value.ItemID);
        writer.Write(value.ItemStarLevel);
    }

    /// <summary>
    /// A shorter array leaves the defaults, so [id] gives 0 stars and an empty one also a null id.
    /// </summary>
    public ItemMapping Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            throw new InvalidOperationException("typecode is null, struct not supported");

        var (id, starLevel) = (default(string), 0);
        var count = reader.ReadArrayHeader();
        for (var i = 0; i < count; i++)
        {
            // Position decides the meaning; elements from the third on are skipped so that the
            // reader ends behind the array.
            if (i == 0)
                id = reader.ReadString();
            else if (i == 1)
                starLevel = reader.ReadInt32();
            else
                reader.Skip();
        }

        return new ItemMapping(id, starLevel);
    }
}
