using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The picture of any piece, as large as fits. Pictures of one size share their pixels.</summary>
public sealed class ItemPicture : Component
{
    /// <summary>Drawings are rasterised larger than shown by this factor, since the piece fills only a part of them.</summary>
    private const float c_sheet = 1.6f;

    private string? m_id;

    public PieceImage Image { get; set; } = null!;

    /// <summary>Places the piece on the lower edge of its area instead of in the middle.</summary>
    public bool Stands
    {
        set => Image.Stands = value;
    }

    /// <summary>A picture that shows nothing yet, centred on a point.</summary>
    public static ItemPicture Add(SceneObject parent, float centreX, float centreY, float size, string id = "")
    {
        var area = Kit.Area(parent, centreX - size / 2, centreY - size / 2, size, size, "Piece");
        Kit.KeepFacing(area);
        var picture = area.Add<ItemPicture>();
        picture.Image = Kit.Fill(area, "Picture").Add<PieceImage>();
        picture.Image.IsRaycastTarget = false;
        picture.Image.Enabled = false;
        if (id.Length > 0)
            picture.Show(id);
        return picture;
    }

    /// <summary>Shows a piece by its id, or nothing for none and for an unknown one.</summary>
    public void Show(string? id)
    {
        if (m_id == id)
            return;
        m_id = id;
        ShowIcon(App.DefinitionManager.GetItemVisualDatabase().GetIconByID(id));
    }

    /// <summary>Shows a piece that needn't be in the table.</summary>
    public void ShowIcon(ItemIcon? icon)
    {
        Image.Enabled = icon is not null;
        if (icon is not null)
            Image.Sprite = Kit.SpriteFor(icon.Art, Rect.Size.X * c_sheet, Rect.Size.Y * c_sheet);
    }

    protected override void OnCloned() => m_id = null;
}
