namespace CrumbClub.UiToolkit;

/// <summary>The line that is being filled: its characters as they are read, and the order in which they are seen.</summary>
internal sealed class TextLine
{
    private readonly List<int> m_skipped = [];
    private readonly List<int> m_displayOrder = [];

    public TextRun Run { get; } = new();

    /// <summary>The part of the text that the line covers.</summary>
    public int Start { get; private set; }

    public int End { get; set; }

    public void Begin(int start)
    {
        Start = start;
        Run.Clear();
    }

    /// <summary>The places of the line's characters, from the one seen leftmost to the one seen rightmost.</summary>
    public List<int> ResolveDisplayOrder(BidiContext context)
    {
        var characters = Run.Characters;
        if (context.IsBidi)
        {
            var next = 0;
            m_skipped.Clear();
            for (var position = Start; position < End; position++)
            {
                if (next < characters.Length && characters[next].Position == position)
                    next++;
                else
                    m_skipped.Add(position);
            }

            BidiLineReordering.ResolveDisplayOrder(new BidiContextSegment(context, Start, End),
                context.GetParagraphLevel(Start), m_skipped, m_displayOrder);
        }
        else
        {
            m_displayOrder.Clear();
            for (var i = 0; i < characters.Length; i++)
                m_displayOrder.Add(i);
        }

        return m_displayOrder;
    }
}
