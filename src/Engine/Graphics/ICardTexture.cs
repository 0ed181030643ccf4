namespace CrumbClub.Engine;

/// <summary>The copy of a texture on the graphics card.</summary>
internal interface ICardTexture
{
    void Read(int x, int y, int width, int height, Span<byte> pixels);

    /// <summary>Copies a part of it to a place in another texture, without allocating managed memory.</summary>
    void CopyTo(Texture target, int fromX, int fromY, int width, int height, int x, int y);

    void Release();
}
