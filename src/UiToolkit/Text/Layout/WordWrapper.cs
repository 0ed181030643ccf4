namespace CrumbClub.UiToolkit;

/// <summary>Breaks a text between words, and inside a word only when it is longer than a line.</summary>
internal sealed class WordWrapper(StyledTextReader reader, TextLine line)
{
    /// <summary>The current word, with the space before it.</summary>
    private readonly TextRun m_word = new();

    private float m_room;
    private int m_spacePosition;
    private int m_spaceLength;

    /// <param name="splitsWords">Without it, a word that would have to be split counts as a line of infinite height.</param>
    public void Walk(float room, bool splitsWords, ProcessLineDelegate processLine)
    {
        m_room = room;
        line.Begin(0);
        m_word.Clear();
        m_spaceLength = 0;

        while (!reader.IsAtEnd)
        {
            var character = reader.Next();
            var endsWord = character is ' ' or '\t' or '\n' or '\u200B';
            if (endsWord && !PlaceWord(processLine))
                return;

            if (character == '\n')
            {
                if (!Finish(reader.Position, processLine))
                    return;
                line.Begin(reader.Position);
                continue;
            }

            var isSeen = reader.TryMeasure(character, out var data);
            if (endsWord)
            {
                m_spacePosition = reader.Position - 1;
                m_spaceLength = isSeen ? 1 : 0;
            }

            if (!isSeen)
                continue;
            if (m_word.Length > 0 && m_word.Width + data.Advance > room && !MakeRoom(data, splitsWords, processLine))
                return;
            m_word.Add(data);
        }

        if (PlaceWord(processLine))
            Finish(reader.Position, processLine);
    }

    private bool PlaceWord(ProcessLineDelegate processLine)
    {
        if (line.Run.Width > 0 && line.Run.Width + m_word.Width > m_room && !CarryWord(processLine))
            return false;
        line.Run.Append(m_word);
        m_word.Clear();
        m_spaceLength = 0;
        return true;
    }

    /// <summary>Ends the line before the word and leaves the space between them out.</summary>
    private bool CarryWord(ProcessLineDelegate processLine)
    {
        if (!Finish(m_spacePosition, processLine))
            return false;
        line.Begin(m_spacePosition + 1);
        m_word.RemoveFirst(m_spaceLength);
        m_spaceLength = 0;
        return true;
    }

    /// <summary>Gives the word a line of its own and, when that is still too short, breaks the word.</summary>
    private bool MakeRoom(in CharData next, bool splitsWords, ProcessLineDelegate processLine)
    {
        if (line.Run.Width > 0)
        {
            if (!CarryWord(processLine))
                return false;
            if (m_word.Length == 0 || m_word.Width + next.Advance <= m_room)
                return true;
        }

        if (!splitsWords && UnicodeData.IsWordSpacingCharacter(next.Character))
        {
            processLine(0, float.PositiveInfinity);
            return false;
        }

        line.Run.Append(m_word);
        m_word.Clear();
        m_spaceLength = 0;

        var end = next.Position;
        if (line.Run.Length > 1 && UnicodeData.IsCJKPunctuation(next.Character)
            && !UnicodeData.IsWordSpacingCharacter(line.Run.Characters[^1].Character))
        {
            var last = line.Run.RemoveLast();
            m_word.Add(last);
            end = last.Position;
        }

        if (!Finish(end, processLine))
            return false;
        line.Begin(end);
        return true;
    }

    private bool Finish(int end, ProcessLineDelegate processLine)
    {
        line.End = end;
        return processLine(line.Run.Width, line.Run.Height > 0 ? line.Run.Height : reader.EmptyLineHeight);
    }
}
