namespace CrumbClub.Engine;

/// <summary>Copies of materials with stencil settings, shared and reference-counted. Thread-safe.</summary>
public static class StencilMaterials
{
    private static readonly Dictionary<Key, Entry> s_entries = [];
    private static readonly Dictionary<Material, Key> s_keys = [];

    /// <summary>The copy with these settings; give it back with <see cref="Remove"/>.</summary>
    /// <param name="marksClearPixels">Whether the whole mesh changes the stencil, also where its picture is clear.</param>
    public static Material Add(
        Material material,
        int reference,
        StencilOperation operation,
        StencilComparison comparison,
        ColourWriteMask colours,
        int readMask = 255,
        int writeMask = 255,
        bool marksClearPixels = false)
    {
        if (reference <= 0 && colours == ColourWriteMask.All || !material.HasProperty("_Stencil"))
            return material;
        var key = new Key(material, reference, (int)operation, (int)comparison, (int)colours, readMask, writeMask, marksClearPixels);
        lock (s_entries)
        {
            if (!s_entries.TryGetValue(key, out var entry))
            {
                entry = new Entry(MakeCopy(key));
                s_entries.Add(key, entry);
                s_keys.Add(entry.Copy, key);
            }
            entry.Users++;
            return entry.Copy;
        }
    }

    /// <summary>Ends one use; the last one destroys the copy. Other materials are left alone.</summary>
    public static void Remove(Material? copy)
    {
        if (copy is null)
            return;
        lock (s_entries)
        {
            if (!s_keys.TryGetValue(copy, out var key) || --s_entries[key].Users > 0)
                return;
            s_entries.Remove(key);
            s_keys.Remove(copy);
            copy.Destroy();
        }
    }

    private static Material MakeCopy(in Key key)
    {
        var copy = new Material(key.Material);
        copy.Name = FormattableString.Invariant(
            $"Stencil Id:{key.Reference}, Op:{(StencilOperation)key.Operation}, Comp:{(StencilComparison)key.Comparison}, WriteMask:{key.WriteMask}, ReadMask:{key.ReadMask}, ColorMask:{(ColourWriteMask)key.Colours} ({key.Material.Name})");
        copy.SetInt("_Stencil", key.Reference);
        copy.SetInt("_StencilOp", key.Operation);
        copy.SetInt("_StencilComp", key.Comparison);
        copy.SetInt("_StencilReadMask", key.ReadMask);
        copy.SetInt("_StencilWriteMask", key.WriteMask);
        copy.SetInt("_ColorMask", key.Colours);
        copy.SetKeyword(Shader.AlphaClip, !key.MarksClearPixels && key.Operation != (int)StencilOperation.Keep && key.WriteMask > 0);
        return copy;
    }

    /// <summary>The settings are integers, since the comparer for each enum type would be compiled while a screen opens.</summary>
    private readonly record struct Key(
        Material Material,
        int Reference,
        int Operation,
        int Comparison,
        int Colours,
        int ReadMask,
        int WriteMask,
        bool MarksClearPixels);

    private sealed class Entry(Material copy)
    {
        public Material Copy { get; } = copy;

        public int Users { get; set; }
    }
}
