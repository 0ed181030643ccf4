using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Shows a picture file, such as a photo that the player took, on the image of its object.</summary>
public sealed class PhotoImage : AAsyncImage<string>
{
    private Picture? m_loaded;
    private Texture? m_texture;

    protected override async Task Load(string asset, CancellationToken cancellationToken)
    {
        var picture = await Task.Run(() => Picture.Load(asset), cancellationToken);
        cancellationToken.ThrowIfCancellationRequested();
        m_loaded = picture;
    }

    protected override void UpdateImage(string asset)
    {
        Release();
        m_texture = m_loaded!.ToTexture();
        m_loaded = null;
        Get<Image>()!.Sprite = new Sprite(m_texture);
    }

    protected override void Unload(string asset)
    {
        m_loaded = null;
        // While the object is active the picture still fades out. Its texture is released with the next one, or on destruction.
        if (!IsActiveAndEnabled)
            Release();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Release();
    }

    protected override void OnCloned()
    {
        base.OnCloned();
        m_loaded = null;
        m_texture = null;
    }

    private void Release()
    {
        if (m_texture is null)
            return;
        CanvasGroup.Alpha = 0;
        m_texture.Destroy();
        m_texture = null;
    }
}
