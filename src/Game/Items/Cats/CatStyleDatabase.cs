using System.Text.Json.Serialization;

namespace CrumbClub.Game.Items;

/// <summary>Ready-made looks in their author's order.</summary>
[JsonConverter(typeof(CatStyleDatabaseConverter))]
public sealed class CatStyleDatabase : List<CatStyle>
{
    /// <summary>What the ids of new looks begin with.</summary>
    public string IDStart { get; init; } = "";

    public List<CatStyle> GetStyles => this;

    /// <summary>The first look of that id, or none.</summary>
    public CatStyle? GetCatStyleByID(string? id) => Find(style => style.ID == id);
}
