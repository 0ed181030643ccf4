using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Where the canvas of 1080 x 1920 units lies in a picture of any size: as large as fits, centred.</summary>
public readonly record struct CanvasFit
{
    public const float CanvasWidth = 1080;
    public const float CanvasHeight = 1920;

    public CanvasFit(int width, int height)
    {
        Width = width;
        Height = height;
        Scale = Math.Max(Math.Min(width / CanvasWidth, height / CanvasHeight), 0.001f);
        var size = new Vector2(MathF.Round(CanvasWidth * Scale), MathF.Round(CanvasHeight * Scale));
        var corner = new Vector2(MathF.Floor((width - size.X) / 2), MathF.Floor((height - size.Y) / 2));
        Area = new Rect(corner, size);
    }

    /// <summary>The canvas: its middle is at 0, 0.</summary>
    public static Rect Canvas => new(-CanvasWidth / 2, -CanvasHeight / 2, CanvasWidth, CanvasHeight);

    /// <summary>Pixels across the whole picture.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>Pixels a canvas unit.</summary>
    public float Scale { get; }

    /// <summary>The pixels that the canvas covers, counted from the lower left corner.</summary>
    public Rect Area { get; }

    /// <summary>From a pixel, counted from the upper left corner as pointers are, to the canvas.</summary>
    public Vector2 ToCanvas(Vector2 pixel) =>
        (new Vector2(pixel.X, Height - pixel.Y) - Area.Centre) * new Vector2(CanvasWidth, CanvasHeight) / Area.Size;

    /// <summary>From the canvas to a pixel counted from the upper left corner.</summary>
    public Vector2 ToPixel(Vector2 place)
    {
        var pixel = place * Area.Size / new Vector2(CanvasWidth, CanvasHeight) + Area.Centre;
        return new Vector2(pixel.X, Height - pixel.Y);
    }
}
