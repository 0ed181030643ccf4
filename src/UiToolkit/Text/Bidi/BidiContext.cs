namespace CrumbClub.UiToolkit;

/// <summary>A text with the direction of each of its characters. One instance is reused for many texts.</summary>
public sealed class BidiContext(int capacity)
{
    /// <summary>The level of a character that takes no part in ordering.</summary>
    public const sbyte SetAside = -1;

    public readonly record struct Paragraph(int Start, int End, sbyte ParagraphLevel);

    public int Capacity => Text.Length;

    public int Length { get; internal set; }

    public bool IsBidi { get; internal set; }

    /// <summary>The characters to draw: letters are joined and brackets turned where the direction asks for it.</summary>
    public char[] Text { get; } = new char[capacity];

    public sbyte[] EmbeddingLevels { get; } = new sbyte[capacity];

    public BidiType[] BidiTypes { get; } = new BidiType[capacity];

    public List<Paragraph> Paragraphs { get; } = [];

    /// <summary>0 where the paragraph runs left to right, 1 where it runs right to left.</summary>
    public sbyte GetParagraphLevel(int charIndex)
    {
        if (!IsBidi || charIndex >= Length)
            return 0;
        foreach (var paragraph in Paragraphs)
        {
            if (paragraph.Start <= charIndex && charIndex < paragraph.End)
                return paragraph.ParagraphLevel;
        }

        return 0;
    }
}
