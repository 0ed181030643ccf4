using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>A colour in four bytes, not premultiplied, as vertices carry it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Colour32(byte R, byte G, byte B, byte A = 255)
{
    public static Colour32 White => new(255, 255, 255);

    public static implicit operator Colour32(Colour colour) =>
        new(ToByte(colour.R), ToByte(colour.G), ToByte(colour.B), ToByte(colour.A));

    public static implicit operator Colour(Colour32 colour) =>
        new(colour.R / 255f, colour.G / 255f, colour.B / 255f, colour.A / 255f);

    public string ToHtml() => $"{R:X2}{G:X2}{B:X2}{A:X2}";

    private static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
