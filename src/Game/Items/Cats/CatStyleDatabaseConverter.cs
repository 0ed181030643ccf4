/*
 * Reads and writes a style database by way of the private Table, whose two properties hold the id
 * prefix and the looks in their order.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace CrumbClub.Game.Items;

/// <summary>Writes the list as an object, since a JSON array has no room for <see cref="CatStyleDatabase.IDStart"/>.</summary>
internal sealed class CatStyleDatabaseConverter : JsonConverter<CatStyleDatabase>
{
    public override CatStyleDatabase Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var table = JsonSerializer.Deserialize<Table>(ref reader, options)!;
        var database = new CatStyleDatabase { IDStart = table.IdStarter };
        database.AddRange(table.CatStyle);
        return database;
    }

    public override void Write(Utf8JsonWriter writer, CatStyleDatabase value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new Table { IdStarter = value.IDStart, CatStyle = value }, options);

    private sealed class Table
    {
        public string IdStarter { get; init; } = "";

        /// <summary>
        /// The declared type must stay a plain list: the serializer goes by it, whereas
        /// CatStyleDatabase would call this converter again and recurse without end.
        /// </summary>
        public List<CatStyle> CatStyle { get; init; } = [];
    }
}
