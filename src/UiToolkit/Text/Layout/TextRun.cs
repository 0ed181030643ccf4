/*
 * Keeps a running width and the greatest line height of its characters, so that line breaking can
 * test the fit without summing again; removals lower the width, but only Clear lowers the height.
 */
namespace CrumbClub.UiToolkit;

/// <summary>Characters that stand side by side.</summary>
internal sealed class TextRun
{
    private readonly SimpleDynamicArray<CharData> m_characters = new();

    public ReadOnlySpan<CharData> Characters => m_characters.Used;

    public int Length => m_characters.Length;

    public float Width { get; private set; }

    public float Height { get; private set; }

    public void Clear()
    {
        m_characters.Clear();
        Width = Height = 0;
    }

    public void Add(in CharData character)
    {
        m_characters.Add(character);
        Width += character.Advance;
        Height = Math.Max(Height, character.LineHeight);
    }

    public void Append(TextRun other)
    {
        m_characters.AddRange(other.m_characters);
        Width += other.Width;
        Height = Math.Max(Height, other.Height);
    }

    /// <summary>The height stays as it is.</summary>
    public void RemoveFirst(int count)
    {
        // Must run before the copy below, which overwrites these characters.
        foreach (ref readonly var character in Characters[..count])
            Width -= character.Advance;
        // The ranges may overlap, which CopyTo allows: with four characters and a count of 1,
        // places 1 to 3 move to 0 to 2.
        Characters[count..].CopyTo(m_characters.Items);
        m_characters.Length -= count;
    }

    /// <summary>The height stays as it is.</summary>
    public CharData RemoveLast()
    {
        // Needs at least one character; callers check Length first.
        var last = m_characters.Items[--m_characters.Length];
        Width -= last.Advance;
        return last;
    }
}
