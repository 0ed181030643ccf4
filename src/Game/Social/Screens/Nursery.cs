using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Social;

/// <summary>The pools of plants, one for each kind, and their templates.</summary>
internal sealed class Nursery(SceneObject place)
{
    private readonly Dictionary<string, PlantItem> m_templates = [];
    private readonly PoolingPlantItemSystem m_plants = new(place);

    public static Nursery Create(SceneObject page)
    {
        var place = Kit.Fill(page, "Nursery");
        place.SetActive(false);
        return new Nursery(place);
    }

    /// <summary>Puts a plant into a pot, in the place of the one that stood there.</summary>
    public PlantItem? Replace(PlantItem? old, PlantDefinition? plant, SceneObject pot)
    {
        m_plants.ReturnToPool(old);
        if (plant is null)
            return null;
        if (!m_templates.TryGetValue(plant.ID, out var template))
            m_templates.Add(plant.ID, template = PlantItem.CreateTemplate(plant, place));
        var item = m_plants.GetPooledItemObjectByTemplate(template, pot);
        item?.Initialize();
        return item;
    }
}
