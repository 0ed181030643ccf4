namespace CrumbClub.Engine;

/// <summary>A texture's twin on the graphics card.</summary>
internal interface ICardTexture
{
    void Read(int x, int y, int width, int height, Span<byte> pixels);

    void Release();
}
