using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Lays a text out: where its letters and images stand, how large it wants to be, which size fits.</summary>
public sealed class SmartTextGenerator
{
    // Layout runs on one thread and never inside itself, so all texts share what one line needs.
    private static readonly StyledTextReader s_reader = new();
    private static readonly TextLine s_line = new();
    private static readonly TextWalker s_walker = new(s_reader, s_line);
    private static readonly WordWrapper s_wrapper = new(s_reader, s_line);

    private readonly MarkedText m_text = new();
    private readonly List<ImageRect> m_images = [];
    private readonly ProcessLineDelegate m_placeLine;
    private readonly ProcessLineDelegate m_measureLine;

    private bool m_geometryIsCached;
    private bool m_sizeIsCached;
    private Vector2 m_cachedSize;

    private Vector2 m_pen;
    private Vector2 m_measured;
    private int m_lineCount;

    public SmartTextGenerator(int capacity = 64)
    {
        Verts = new SimpleDynamicArray<Vertex>(capacity);
        m_placeLine = PlaceLine;
        m_measureLine = MeasureLine;
    }

    /// <summary>Four vertices for each letter. The X of their second texture coordinates is the letter's index.</summary>
    public SimpleDynamicArray<Vertex> Verts { get; }

    /// <summary>The same for the dark edges, which belong beneath all letters.</summary>
    public SimpleDynamicArray<Vertex> OutlineVerts { get; } = new(0);

    public IReadOnlyList<ImageRect> Images => m_images;

    /// <summary>Letters and images laid out, counted in the order of reading.</summary>
    public int CharacterCount { get; private set; }

    /// <summary>How often the text was laid out so far. It stands still while nothing about the text changes.</summary>
    public int LayoutCount { get; private set; }

    /// <summary>Lays the text out, unless it is just as before.</summary>
    public void Populate(string text, in SmartTextGenerationSettings settings, InlineImageSet? imageSet)
    {
        if (!HandleTextAndSettingsChanged(text, settings, imageSet) && m_geometryIsCached)
            return;

        LayoutCount++;
        Verts.Clear();
        OutlineVerts.Clear();
        m_images.Clear();
        CharacterCount = 0;
        if (settings.Font is { } font)
            Place(font, settings.ResizeTextForBestFit ? CalculateBestFitFontSize(font) : settings.FontSize);
        m_geometryIsCached = true;
    }

    /// <summary>Drops the cached layout after a change that neither text nor settings show, such as a rebuilt font texture.</summary>
    public void Invalidate() => m_geometryIsCached = m_sizeIsCached = false;

    /// <summary>The width of the longest line as long as none is wrapped.</summary>
    public float GetPreferredWidth(string text, in SmartTextGenerationSettings settings, InlineImageSet? imageSet) =>
        PreferredSize(text, settings, imageSet).X;

    /// <summary>The height of all lines at the width that the settings give.</summary>
    public float GetPreferredHeight(string text, in SmartTextGenerationSettings settings, InlineImageSet? imageSet) =>
        PreferredSize(text, settings, imageSet).Y;

    /// <summary>Where the caret stands in a text of one line when that many of its characters are before it.</summary>
    public float FindCaret(string text, in SmartTextGenerationSettings settings, int charactersBefore)
    {
        HandleTextAndSettingsChanged(text, settings, imageSet: null);
        if (settings.Font is not { } font)
            return 0;
        StartMeasuring(font, settings.ResizeTextForBestFit ? CalculateBestFitFontSize(font) : settings.FontSize);
        s_walker.Walk(float.PositiveInfinity, ellipsis: null, m_measureLine);
        var characters = s_line.Run.Characters;
        var x = StartOfLine(m_measured.X);
        var last = characters.Length - 1;
        while (last >= 0 && characters[last].Position >= charactersBefore)
            last--;
        foreach (var place in s_line.ResolveDisplayOrder(m_text.Bidi))
        {
            ref readonly var character = ref characters[place];
            if (place == Math.Max(last, 0))
                return RunsLeft(character) == last >= 0 ? x : x + character.Advance;
            x += character.Advance;
        }

        return x;
    }

    private bool HandleTextAndSettingsChanged(string text, in SmartTextGenerationSettings settings,
        InlineImageSet? imageSet)
    {
        if (!m_text.Set(text, settings, imageSet))
            return false;
        Invalidate();
        return true;
    }

    private Vector2 PreferredSize(string text, in SmartTextGenerationSettings settings, InlineImageSet? imageSet)
    {
        HandleTextAndSettingsChanged(text, settings, imageSet);
        if (!m_sizeIsCached)
        {
            m_cachedSize = settings.Font is { } font ? CalculateDimension(font, settings.FontSize) : Vector2.Zero;
            m_sizeIsCached = true;
        }

        return m_cachedSize;
    }

    private Vector2 CalculateDimension(IFont font, int fontSize)
    {
        StartMeasuring(font, fontSize);
        s_walker.Walk(float.PositiveInfinity, ellipsis: null, m_measureLine);
        var size = m_measured;
        if (m_text.Settings.HorizontalOverflow == HorizontalWrapMode.Wrap)
            size.Y = WrappedHeight(font, fontSize, splitsWords: true);
        return size;
    }

    private int CalculateBestFitFontSize(IFont font)
    {
        ref readonly var settings = ref m_text.Settings;
        var (least, most) = (settings.ResizeTextMinSize, settings.ResizeTextMaxSize);
        if (settings.HorizontalOverflow == HorizontalWrapMode.Overflow)
        {
            var middle = (least + most + 1) / 2;
            var room = settings.GenerationExtents / CalculateDimension(font, middle);
            return (int)Math.Max(least, Math.Min(most, Math.Min(room.X, room.Y) * middle));
        }

        var best = least;
        for (int low = least, high = most; low <= high;)
        {
            var size = (low + high) / 2;
            if (WrappedHeight(font, size, splitsWords: false) <= settings.GenerationExtents.Y)
                (best, low) = (size, size + 1);
            else
                high = size - 1;
        }

        return best;
    }

    private float WrappedHeight(IFont font, int fontSize, bool splitsWords)
    {
        StartMeasuring(font, fontSize);
        s_wrapper.Walk(m_text.Settings.GenerationExtents.X, splitsWords, m_measureLine);
        return m_measured.Y;
    }

    private void StartMeasuring(IFont font, int fontSize)
    {
        s_reader.Start(m_text, font, fontSize, draws: false);
        m_measured = Vector2.Zero;
        m_lineCount = 0;
    }

    private bool MeasureLine(float lineWidth, float lineHeight)
    {
        m_measured.X = Math.Max(m_measured.X, lineWidth);
        m_measured.Y += m_lineCount++ == 0 ? lineHeight : m_text.Settings.LineSpacing * lineHeight;
        return true;
    }

    private void Place(IFont font, int fontSize)
    {
        ref readonly var settings = ref m_text.Settings;
        var extents = settings.GenerationExtents;
        var ascent = font.Ascent * fontSize / font.FontSize;
        m_pen = new Vector2(0, extents.Y * (1 - settings.Pivot.Y) - ascent);
        m_measured = Vector2.Zero;
        m_lineCount = 0;

        s_reader.Start(m_text, font, fontSize, draws: true);
        if (settings.HorizontalOverflow == HorizontalWrapMode.Wrap)
        {
            s_wrapper.Walk(extents.X, splitsWords: true, m_placeLine);
        }
        else
        {
            var room = settings.HorizontalOverflow == HorizontalWrapMode.Overflow ? float.PositiveInfinity : extents.X;
            CharData? ellipsis = settings.HorizontalOverflow == HorizontalWrapMode.Ellipsis
                ? s_reader.MeasureEllipsis()
                : null;
            s_walker.Walk(room, ellipsis, m_placeLine);
        }

        var down = (1 - settings.Alignment.Pivot().Y) * (extents.Y - m_measured.Y);
        if (down != 0)
            Move(new Vector2(0, -MathF.Floor(down)));
    }

    private bool PlaceLine(float lineWidth, float lineHeight)
    {
        ref readonly var settings = ref m_text.Settings;
        var spacedHeight = settings.LineSpacing * lineHeight;
        if (settings.VerticalOverflow == VerticalWrapMode.Truncate
            && m_measured.Y + spacedHeight > settings.GenerationExtents.Y)
            return false;

        if (m_lineCount > 0)
            m_pen.Y -= spacedHeight;
        MeasureLine(lineWidth, lineHeight);

        if (s_line.Run.Length > 0)
            DrawLine(m_pen with { X = StartOfLine(lineWidth) });
        return true;
    }

    private float StartOfLine(float width)
    {
        ref readonly var settings = ref m_text.Settings;
        var indent = 0f;
        if (settings.AlignByGeometry && s_line.Run.Length > 0)
        {
            ref readonly var last = ref s_line.Run.Characters[^1];
            indent = Sides(s_line.Run.Characters[0]).Left;
            width -= indent + last.Advance - Sides(last).Right;
        }

        var room = settings.GenerationExtents.X;
        return MathF.Floor(-settings.Pivot.X * room + (room - width) * settings.Alignment.Pivot().X) - indent;
    }

    private bool RunsLeft(in CharData character) =>
        m_text.Bidi.IsBidi && m_text.Bidi.EmbeddingLevels[character.Position] % 2 != 0;

    private static (float Left, float Right) Sides(in CharData character)
    {
        if (character.Image is not { } image)
            return (character.Glyph.Box.X, character.Glyph.Box.XMax);
        var width = image.GetSize(character.Size).X;
        var left = -image.Pivot.X * width;
        return (left, left + width);
    }

    private void DrawLine(Vector2 pen)
    {
        var characters = s_line.Run.Characters;
        foreach (var place in s_line.ResolveDisplayOrder(m_text.Bidi))
        {
            ref readonly var character = ref characters[place];
            var index = CharacterCount + place;
            if (character.Image is { } image)
                DrawImage(character, image, index, pen);
            else
                DrawLetter(character, index, pen);
            pen.X += character.Advance;
        }

        CharacterCount += characters.Length;
    }

    private void DrawImage(in CharData character, InlineImageInfo image, int index, Vector2 pen)
    {
        var size = image.GetSize(character.Size);
        // In right-to-left text, the space between an image and the next letter is on the left.
        if (RunsLeft(character))
            pen.X += character.Advance - size.X * (1 - 2 * image.Pivot.X);
        var colour = image.InheritColour ? character.Colour : Colour32.White;
        m_images.Add(new ImageRect(image.Image, new Rect(pen - image.Pivot * size, size), index, colour));
    }

    private void DrawLetter(in CharData character, int index, Vector2 pen)
    {
        if (m_text.Settings.OutlineColour is { } outline)
        {
            var shade = outline with { A = (byte)(outline.A * character.Colour.A / 255) };
            AddQuad(OutlineVerts, character.Outline, shade, index, pen);
        }

        AddQuad(Verts, character.Glyph, character.Colour, index, pen);
    }

    private static void AddQuad(SimpleDynamicArray<Vertex> target, in Glyph glyph, Colour32 colour, int index, Vector2 pen)
    {
        var box = glyph.Box with { X = pen.X + glyph.Box.X, Y = pen.Y + glyph.Box.Y };
        var (low, high) = (glyph.UvBottomLeft, glyph.UvTopRight);
        var first = target.Length;
        target.Resize(first + 4);
        var corners = target.Items.AsSpan(first);
        corners[0] = new Vertex(new Vector2(box.X, box.YMax), colour, new Vector2(low.X, high.Y));
        corners[1] = new Vertex(box.Max, colour, high);
        corners[2] = new Vertex(new Vector2(box.XMax, box.Y), colour, new Vector2(high.X, low.Y));
        corners[3] = new Vertex(box.Min, colour, low);
        foreach (ref var corner in corners[..4])
            corner.Uv1.X = index;
    }

    private void Move(Vector2 distance)
    {
        foreach (ref var corner in Verts.Used)
            corner.Position += distance;
        foreach (ref var corner in OutlineVerts.Used)
            corner.Position += distance;
        for (var i = 0; i < m_images.Count; i++)
            m_images[i] = m_images[i] with { Place = new Rect(m_images[i].Place.Min + distance, m_images[i].Place.Size) };
    }
}
