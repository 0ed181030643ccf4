using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Materials for short use, by shader. They keep the settings they were given back with.</summary>
public static class MaterialPool
{
    private static readonly Dictionary<Shader, Stack<Material>> s_materialPoolDictionary = [];

    public static Material Get(Shader shader)
    {
        if (s_materialPoolDictionary.TryGetValue(shader, out var free))
            while (free.TryPop(out var material))
                if (material != null)
                    return material;
        return new Material(shader);
    }

    public static void Release(Material material)
    {
        if (!s_materialPoolDictionary.TryGetValue(material.Shader, out var free))
            s_materialPoolDictionary.Add(material.Shader, free = new Stack<Material>());
        free.Push(material);
    }
}
