using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The look of the player's cat, as saved.</summary>
public sealed class ClickerProfileCatStyle
{
    /// <summary>The chosen fur pattern.</summary>
    public int CatPattern { get; set; }

    public CatStyle? CatStyle { get; set; } = new(null);

    public int FriendCodeBuffLevel { get; set; }

    public List<string> ShareCodes { get; set; } = [];

    /// <summary>The look as text.</summary>
    public string? SerializedValue
    {
        get => CatStyle == null ? "" : DefinitionJson.Write(CatStyle);
        set => CatStyle = string.IsNullOrEmpty(value) ? null : DefinitionJson.Read<CatStyle>(value);
    }

    public void PopulateData(CatStyle style) => CatStyle = style;
}
