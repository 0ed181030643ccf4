using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Materials for short use, by shader. Each thread has its own. They keep the settings they were given back with.</summary>
public static class MaterialPool
{
    [ThreadStatic]
    private static Dictionary<Shader, Stack<Material>>? s_materialPoolDictionary;

    private static Dictionary<Shader, Stack<Material>> Free => s_materialPoolDictionary ??= [];

    public static Material Get(Shader shader)
    {
        if (Free.TryGetValue(shader, out var free))
            while (free.TryPop(out var material))
                if (material != null)
                    return material;
        return new Material(shader);
    }

    public static void Release(Material material)
    {
        if (!Free.TryGetValue(material.Shader, out var free))
            Free.Add(material.Shader, free = new Stack<Material>());
        free.Push(material);
    }
}
