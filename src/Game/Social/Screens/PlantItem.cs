using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Social;

/// <summary>A plant in its pot, as big as it has grown.</summary>
internal sealed class PlantItem : ItemPoolableObject
{
    public const float Size = 306;

    private Image m_picture = null!;
    private string m_drawing = "";

    /// <summary>Whether its picture is ready; until then an empty pot is shown.</summary>
    public bool IsDrawn => m_picture.Sprite is { IsAtHand: true };

    /// <summary>The inactive template from which the pool copies this plant.</summary>
    public static PlantItem CreateTemplate(PlantDefinition plant, SceneObject parent)
    {
        var area = Kit.Area(parent, 0, 0, Size, Size, plant.ID);
        area.SetActive(false);
        var item = area.Add<PlantItem>();
        item.ID = plant.ID;
        item.m_picture = Kit.Picture(area, 0, 0, Size, Size, "ui/pot_big_0");
        return item;
    }

    /// <summary>Appears in the middle of its place.</summary>
    public override void Initialize()
    {
        (Transform.LocalScale, Transform.LocalRotation) = (Vector2.One, 0);
        Object.SetActive(true);
    }

    public override void ResetReadyForReuse() => Object.SetActive(false);

    public void Show(GardenSlot.GrowthState state)
    {
        var drawing = state switch
        {
            GardenSlot.GrowthState.Seed => "ui/pot_big_1",
            GardenSlot.GrowthState.Growing => "ui/pot_big_2",
            _ => $"ui/pot_big_3_{ID}"
        };
        if (drawing == m_drawing)
            return;
        m_drawing = drawing;
        m_picture.Sprite = Kit.SpriteFor(drawing, Size, Size);
    }
}
