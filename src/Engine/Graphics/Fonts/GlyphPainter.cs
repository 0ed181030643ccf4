using System.Globalization;
using System.Text;
using SkiaSharp;

namespace CrumbClub.Engine;

/// <summary>Measures single letters of a few typefaces and draws them as coverage bitmaps.</summary>
internal sealed class GlyphPainter(IReadOnlyList<Lazy<SKTypeface>> faces)
{
    private const float c_italicSlant = -0.22f;
    private const float c_outline = 0.07f;
    private const float c_drop = 0.06f;

    /// <summary>How far the pen moves on, as a share of the size; null when no face has the character.</summary>
    public float? Advance(char character, FontStyle style)
    {
        const float size = 100;
        if (Find(character) is not { } found)
            return null;
        using var font = MakeFont(found.Face, size, style);
        Span<float> widths = [0];
        font.GetGlyphWidths([font.GetGlyph(found.Letter)], widths, default);
        return widths[0] / size;
    }

    /// <summary>The letter's place in pixels from the pen, y up, and its pixels, which other threads draw. A blank has none.</summary>
    public (Rect Box, PixelBlock? Pixels) Paint(char character, float size, FontStyle style)
    {
        var (face, letter) = Find(character)!.Value;
        using var font = MakeFont(face, size, style);
        var path = font.GetGlyphPath(font.GetGlyph(letter));
        if (path is null || path.IsEmpty)
        {
            path?.Dispose();
            return (default, null);
        }

        var isOutline = style.HasFlag(FontStyle.Outline);
        var margin = isOutline ? size * c_outline : 0;
        var drop = isOutline ? size * c_drop : 0;
        var bounds = path.TightBounds;
        var left = MathF.Floor(bounds.Left - margin);
        var low = MathF.Floor(-bounds.Bottom - margin - drop);
        var box = new Rect(
            left, low, MathF.Ceiling(bounds.Right + margin) - left, MathF.Ceiling(-bounds.Top + margin) - low);
        return (box, PixelBlock.Make((int)box.Width * (int)box.Height, Draw));

        void Draw(nint pixels)
        {
            using (path)
                Paint(path, box, margin, drop, pixels);
        }
    }

    private static SKFont MakeFont(SKTypeface face, float size, FontStyle style) => new(face, size)
    {
        Embolden = style.HasFlag(FontStyle.Bold),
        SkewX = style.HasFlag(FontStyle.Italic) ? c_italicSlant : 0,
        Hinting = SKFontHinting.None,
        LinearMetrics = true,
        Subpixel = true
    };

    private static void Paint(SKPath path, Rect box, float margin, float drop, nint pixels)
    {
        var info = new SKImageInfo((int)box.Width, (int)box.Height, SKColorType.Alpha8, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info, pixels, info.Width);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            StrokeWidth = margin * 2,
            StrokeJoin = SKStrokeJoin.Round
        };
        // Finding the outline takes longer than to fill it, and it is filled several times.
        using var shape = margin > 0 ? Widen(path, paint) : null;
        path = shape ?? path;
        // Font outlines have y down, but the texture's rows go upwards.
        surface.Canvas.Translate(-box.X, -box.Y);
        surface.Canvas.Scale(1, -1);
        for (var down = drop; down > 0; down--)
        {
            surface.Canvas.Save();
            surface.Canvas.Translate(0, down);
            surface.Canvas.DrawPath(path, paint);
            surface.Canvas.Restore();
        }
        surface.Canvas.DrawPath(path, paint);
    }

    private static SKPath? Widen(SKPath path, SKPaint paint)
    {
        paint.Style = SKPaintStyle.StrokeAndFill;
        var shape = paint.GetFillPath(path);
        if (shape is not null)
            paint.Style = SKPaintStyle.Fill;
        return shape;
    }

    /// <summary>An Arabic presentation form that no face has is replaced by the plain letter.</summary>
    private (SKTypeface Face, char Letter)? Find(char character)
    {
        if (FaceFor(character) is { } face)
            return (face, character);
        if (character is < '\uFB50' or > '\uFEFC' || character.ToString().Normalize(NormalizationForm.FormKC) is not [var letter])
            return null;
        return FaceFor(letter) is { } other ? (other, letter) : null;
    }

    private SKTypeface? FaceFor(char character)
    {
        // Line feeds and halves of emoji are in no face, and looking for them would open all files.
        if (CharUnicodeInfo.GetUnicodeCategory(character)
            is UnicodeCategory.Control or UnicodeCategory.Surrogate or UnicodeCategory.OtherNotAssigned)
            return null;
        foreach (var face in faces)
        {
            using var font = new SKFont(face.Value);
            if (font.ContainsGlyph(character))
                return face.Value;
        }
        return null;
    }
}
