/*
 * Works out where the mask lies and which part of its picture covers it, and keeps that in one
 * parameter object that the masked materials are filled from. Refresh calls
 * CalculateMaskParameters when the mask or its place has changed. A full update first reads the
 * picture and its settings, and each update then measures the rectangle. Without a usable sprite,
 * the texture or a plain rectangle takes its place.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

public sealed partial class SoftMask
{
    private const float c_leastTile = 0.01f;

    private SingleMaskParameters m_parameters = new();
    /// <summary>
    /// Refresh compares this with SourcePlace each frame. A sprite that moved in its texture or was
    /// destroyed therefore forces a full update, though no property was set.
    /// </summary>
    private (Texture? Texture, Rect Place) m_calculatedFor;

    internal SingleMaskParameters Parameters => m_parameters;

    /// <summary>The sprite in use, unless it was destroyed.</summary>
    private Sprite? SourceSprite => m_source == MaskSource.Sprite && m_sprite != null ? m_sprite : null;

    /// <summary>The sprite's texture and its place there. They change when sprites are rendered again for another window size.</summary>
    private (Texture?, Rect) SourcePlace => SourceSprite is { } sprite ? (sprite.Texture, sprite.TextureRect) : default;

    /// <summary>
    /// With 100 reference pixels and a sprite of 200 pixels per unit this is 0.5, so a border of 20
    /// pixels is 10 units wide.
    /// </summary>
    private float UnitsPerPixel => Engine.Canvas.ReferencePixelsPerUnit / (SourceSprite?.PixelsPerUnit ?? 100);

    /// <summary>Updates what depends on the rectangle; a full update reads all other settings, too.</summary>
    private void CalculateMaskParameters(bool isFullUpdate)
    {
        m_parameters.WorldToMask = MaskTransform.FromWorld;
        if (SourceSprite is { } sprite)
        {
            // Must come first: CalculateSpriteBased chooses its path by the BorderMode set here.
            if (isFullUpdate)
                ReadSprite(sprite);
            CalculateSpriteBased(sprite);
            if (m_parameters.BorderMode != BorderMode.Simple)
                m_parameters.Borders.Calculate(m_parameters);
            m_parameters.OpaqueArea = m_hasOpaqueCentre && m_parameters.BorderMode == BorderMode.Sliced
                ? InWorld(m_parameters.MaskBorder)
                : default;
            return;
        }

        m_parameters.MaskRect = Mathr.ToVector(MaskTransform.Rect);
        m_parameters.OpaqueArea = default;
        if (!isFullUpdate)
            return;
        var texture = m_source == MaskSource.Texture && m_texture != null ? m_texture : null;
        // Equals SourcePlace when there is no sprite, so Refresh doesn't repeat the full update
        // each frame.
        m_calculatedFor = default;
        m_parameters.Texture = texture;
        m_parameters.MaskRectUv = Mathr.ToVector(texture is null ? s_defaultUvRect : m_textureUvRect);
        m_parameters.BorderMode = BorderMode.Simple;
        m_parameters.InvertOutsides = m_invertOutsides;
    }

    /// <summary>An upright rectangle in the world, or an empty one if the mask is turned.</summary>
    private Rect InWorld(Vector4 rect)
    {
        var place = MaskTransform.ToWorld;
        if (place.M12 != 0 || place.M21 != 0)
            return default;
        // A negative scale swaps the corners, so they are sorted again afterwards.
        var (a, b) = (Vector2.Transform(Mathr.Min(rect), place), Vector2.Transform(Mathr.Max(rect), place));
        return Engine.Rect.FromCorners(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    private void ReadSprite(Sprite sprite)
    {
        m_calculatedFor = SourcePlace;
        m_parameters.Texture = sprite.Texture;
        m_parameters.MaskRectUv = Mathr.ToVector(sprite.OuterUv);
        m_parameters.MaskBorderUv = Mathr.ToVector(sprite.InnerUv);
        m_parameters.BorderMode = m_spriteBorderMode;
        m_parameters.InvertOutsides = m_invertOutsides;
    }

    private void CalculateSpriteBased(Sprite sprite)
    {
        var area = MaskTransform.Rect;
        if (m_parameters.BorderMode == BorderMode.Simple)
        {
            m_parameters.MaskRect = Mathr.ToVector(sprite.DrawnPart(area));
            return;
        }

        var whole = Mathr.ToVector(area);
        m_parameters.MaskRect = Mathr.ApplyBorder(whole, sprite.Padding * UnitsPerPixel);
        m_parameters.MaskBorder = Mathr.ApplyBorder(whole, NineSlice.Fit(sprite.Border * UnitsPerPixel, area.Size));
        var centre = sprite.Size - new Vector2(sprite.Border.X + sprite.Border.Z, sprite.Border.Y + sprite.Border.W);
        // A middle 300 units wide over a centre of 50 pixels at 0.5 units each repeats 300 / 25 =
        // 12 times. The lower limit prevents division by zero when the borders take up the whole
        // sprite.
        m_parameters.TileRepeat =
            Mathr.Size(m_parameters.MaskBorder) / Vector2.Max(centre * UnitsPerPixel, new Vector2(c_leastTile));
    }
}
