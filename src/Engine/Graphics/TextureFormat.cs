namespace CrumbClub.Engine;

public enum TextureFormat
{
    /// <summary>Four bytes a pixel, premultiplied.</summary>
    Colour,

    /// <summary>One byte a pixel, drawn as white of that strength.</summary>
    Coverage
}
