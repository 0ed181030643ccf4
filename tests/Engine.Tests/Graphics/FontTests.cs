using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class FontTests : OffScreenTest
{
    private static readonly string s_folder = Path.Combine(AppContext.BaseDirectory, "content", "fonts");

    private readonly Font m_font = new(
        Path.Combine(s_folder, "Fredoka-Bold.ttf"), Path.Combine(s_folder, "Vazirmatn-Bold.ttf"));

    [Fact]
    public void LettersStandUprightOnTheBaselineWhereTheirBoxSays()
    {
        m_font.RequestCharacters("L", 1000, FontStyle.Normal);
        Assert.True(m_font.TryGetGlyph('L', 1000, FontStyle.Normal, out var glyph));
        var letter = new Mesh();
        letter.AddQuad(glyph.Box, Rect.FromCorners(glyph.UvBottomLeft, glyph.UvTopRight), Colour32.White);
        List.Draw(letter, Matrix3x2.CreateTranslation(-300, 0), Colour.Html("red"), texture: m_font.Texture);
        var picture = Show();

        AssertColour("red", picture, glyph.Box.X + 60 - 300, glyph.Box.YMax - 60);
        AssertColour("red", picture, glyph.Box.XMax - 60 - 300, glyph.Box.Y + 60);
        AssertColour("black", picture, glyph.Box.XMax - 60 - 300, glyph.Box.YMax - 60);
        Assert.InRange(glyph.Box.Y, -30, 30);
    }

    [Theory]
    [InlineData('a', true)]
    [InlineData(' ', true)]
    [InlineData('\uFEE3', true)]
    [InlineData('\uFBA6', true)]
    [InlineData('一', false)]
    public void KnowsTheCharactersOfItsFiles(char character, bool isKnown)
    {
        m_font.RequestCharacters([character], 40, FontStyle.Normal);
        Assert.Equal(isKnown, m_font.TryGetGlyph(character, 40, FontStyle.Normal, out var glyph));
        Assert.Equal(isKnown, m_font.TryGetAdvance(character, 40, FontStyle.Normal, out var advance));
        Assert.Equal((isKnown, glyph.Advance), (advance > 0, advance));
    }

    [Fact]
    public void AFileIsOpenedForTheFirstCharacterThatTheOthersLack()
    {
        var font = new Font(Path.Combine(s_folder, "Fredoka-Bold.ttf"), Path.Combine(s_folder, "none.ttf"));
        font.RequestCharacters("Mia\n\uFFFF\uD83D\uDE3A", 40, FontStyle.Normal);
        Assert.Throws<InvalidDataException>(() => font.TryGetAdvance('И', 40, FontStyle.Normal, out _));
    }

    [Fact]
    public void TheOutlineSurroundsTheLetterAndKeepsItsAdvance()
    {
        foreach (var style in (ReadOnlySpan<FontStyle>)[FontStyle.Normal, FontStyle.Outline])
            m_font.RequestCharacters("o", 100, style);
        m_font.TryGetGlyph('o', 100, FontStyle.Normal, out var plain);
        m_font.TryGetGlyph('o', 100, FontStyle.Outline, out var outline);

        Assert.Equal(plain.Advance, outline.Advance);
        Assert.InRange(plain.Box.X - outline.Box.X, 6, 8);
        Assert.InRange(outline.Box.YMax - plain.Box.YMax, 6, 8);
        Assert.InRange(plain.Box.Y - outline.Box.Y, 12, 14);
    }

    [Fact]
    public void AFullTextureGrowsAndKeepsTheLettersItHas()
    {
        var notices = 0;
        m_font.TextureRebuilt += _ => notices++;
        m_font.RequestCharacters("A", 100, FontStyle.Normal);
        var before = PixelsOf('A');
        var letters = string.Concat(Enumerable.Range('B', 25).Select(letter => (char)letter));
        for (var size = 80; notices == 0; size++)
            m_font.RequestCharacters(letters, size, FontStyle.Normal);

        Assert.Equal(1024, m_font.Texture.Height);
        Assert.Equal(before, PixelsOf('A'));
    }

    [Fact]
    public void ALetterLargerThanAnyTextureIsLeftOut()
    {
        const char Widest = '\uFDFC';
        m_font.RequestCharacters([Widest], 1400, FontStyle.Outline);
        Assert.False(m_font.TryGetGlyph(Widest, 1400, FontStyle.Outline, out _));
        m_font.RequestCharacters([Widest], 1200, FontStyle.Outline);
        Assert.True(m_font.TryGetGlyph(Widest, 1200, FontStyle.Outline, out _));
    }

    [Fact]
    public void AnotherScaleChangesThePixelsButNotTheMeasures()
    {
        m_font.RequestCharacters("M", 100, FontStyle.Normal);
        m_font.TryGetGlyph('M', 100, FontStyle.Normal, out var whole);
        m_font.Scale = 0.5f;
        Assert.False(m_font.TryGetGlyph('M', 100, FontStyle.Normal, out _));
        m_font.RequestCharacters("M", 100, FontStyle.Normal);
        m_font.TryGetGlyph('M', 100, FontStyle.Normal, out var half);

        Assert.Equal(whole.Advance, half.Advance);
        Assert.InRange(half.Box.Width, whole.Box.Width - 3, whole.Box.Width + 3);
        Assert.InRange(half.UvTopRight.X - half.UvBottomLeft.X, 0, (whole.UvTopRight.X - whole.UvBottomLeft.X) * 0.6f);
    }

    [Fact]
    public void InAWindowSqueezedToNothingLettersStayAsLargeAsTheyAre()
    {
        m_font.Scale = 0.001f;
        m_font.RequestCharacters("M", 50, FontStyle.Normal);
        m_font.TryGetGlyph('M', 50, FontStyle.Normal, out var glyph);
        Assert.InRange(glyph.Box.Width, 20, 80);
    }

    private byte[] PixelsOf(char letter)
    {
        Assert.True(m_font.TryGetGlyph(letter, 100, FontStyle.Normal, out var glyph));
        var corner = glyph.UvBottomLeft * m_font.Texture.Size;
        var size = glyph.UvTopRight * m_font.Texture.Size - corner;
        return m_font.Texture.Read(
            (int)MathF.Round(corner.X), (int)MathF.Round(corner.Y), (int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }
}
