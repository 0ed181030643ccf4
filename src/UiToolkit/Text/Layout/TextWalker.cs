namespace CrumbClub.UiToolkit;

/// <summary>Breaks a text at its line feeds, and can cut lines at the right edge.</summary>
internal sealed class TextWalker(StyledTextReader reader, TextLine line)
{
    /// <param name="room">The width at which lines are cut; infinite when they are not.</param>
    /// <param name="ellipsis">What a cut line ends in, if anything.</param>
    public void Walk(float room, in CharData? ellipsis, ProcessLineDelegate processLine)
    {
        line.Begin(0);
        while (!reader.IsAtEnd)
        {
            var character = reader.Next();
            if (character == '\n')
            {
                line.End = reader.Position;
                if (!processLine(line.Run.Width, LineHeight))
                    return;
                line.Begin(reader.Position);
            }
            else if (reader.TryMeasure(character, out var data))
            {
                if (line.Run.Width + data.Advance <= room)
                {
                    line.Run.Add(data);
                    continue;
                }

                Cut(data.Position, room, ellipsis);
                var hasNextLine = reader.SkipLine();
                if (!processLine(line.Run.Width, LineHeight) || !hasNextLine)
                    return;
                line.Begin(reader.Position);
            }
        }

        line.End = reader.Position;
        processLine(line.Run.Width, LineHeight);
    }

    private float LineHeight => line.Run.Height > 0 ? line.Run.Height : reader.EmptyLineHeight;

    private void Cut(int end, float room, in CharData? ellipsis)
    {
        line.End = end;
        if (ellipsis is not { } mark)
            return;

        while (line.Run.Length > 0 && line.Run.Width + mark.Advance > room)
            line.End = line.Run.RemoveLast().Position;
        mark.Position = line.End++;
        line.Run.Add(mark);
    }
}
