using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Finds out which pixel of a sliced or stretched sprite lies under a point.</summary>
internal static class SpriteHits
{
    /// <summary>Whether the image's sprite is at least as opaque as asked at a point of the image's own space.</summary>
    public static bool IsOpaqueAt(Image image, Vector2 point, float unitsPerPixel, float threshold)
    {
        if (threshold <= 0)
            return true;
        if (threshold > 1)
            return false;
        if (image.ActiveSprite is not { } sprite)
            return true;

        var area = image.PixelAdjustedRect;
        var share = (point - area.Min) / area.Size;
        if (image.Type == ImageType.Sliced && sprite.HasBorder)
            share = Unslice(point - area.Min, area.Size, sprite, unitsPerPixel);
        return sprite.AlphaAt(share) >= threshold;
    }

    private static Vector2 Unslice(Vector2 point, Vector2 size, Sprite sprite, float unitsPerPixel)
    {
        var border = sprite.Border;
        var drawn = NineSlice.Fit(border * unitsPerPixel, size);
        return new Vector2(
            Unslice(point.X, size.X, drawn.X, drawn.Z, sprite.Size.X, border.X, border.Z),
            Unslice(point.Y, size.Y, drawn.Y, drawn.W, sprite.Size.Y, border.Y, border.W)) / sprite.Size;
    }

    /// <summary>Converts a distance along one side of the sliced image to pixels of the sprite.</summary>
    private static float Unslice(float distance, float size, float low, float high, float pixels, float lowPixels, float highPixels)
    {
        if (distance <= low)
            return low > 0 ? distance / low * lowPixels : 0;
        if (distance >= size - high)
            return pixels - (high > 0 ? (size - distance) / high * highPixels : 0);
        return float.Lerp(lowPixels, pixels - highPixels, (distance - low) / (size - high - low));
    }
}
