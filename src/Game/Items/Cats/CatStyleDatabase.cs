namespace CrumbClub.Game.Items;

/// <summary>Ready-made looks in their author's order.</summary>
public sealed class CatStyleDatabase : List<CatStyle>
{
    public List<CatStyle> GetStyles => this;

    /// <summary>The first look of that id, or none.</summary>
    public CatStyle? GetCatStyleByID(string? id) => Find(style => style.ID == id);
}
