namespace CrumbClub.UiToolkit;

/// <summary>The pictures that a text can show by name.</summary>
public sealed class InlineImageSet
{
    private readonly InlineImageInfo[] m_images;
    private readonly Dictionary<string, InlineImageInfo> m_byKey = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, InlineImageInfo>.AlternateLookup<ReadOnlySpan<char>> m_lookup;

    /// <summary>Of several images with one key the first is found; one without a key is not found by any.</summary>
    public InlineImageSet(params IEnumerable<InlineImageInfo> images)
    {
        m_images = [.. images];
        foreach (var image in m_images)
        {
            if (image.Key.Length > 0)
                m_byKey.TryAdd(image.Key, image);
        }

        m_lookup = m_byKey.GetAlternateLookup<ReadOnlySpan<char>>();
    }

    public int Count => m_images.Length;

    public InlineImageInfo this[int index] => m_images[index];

    /// <summary>Finds an image in any letter case.</summary>
    public InlineImageInfo? GetByKey(ReadOnlySpan<char> key) => m_lookup.TryGetValue(key, out var image) ? image : null;
}
