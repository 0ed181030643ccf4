namespace CrumbClub.Engine;

/// <summary>A sprite that was handed out. After <see cref="Release"/> only a weak reference holds it, until the next look-up.</summary>
internal sealed class KnownSprite(ArtRequest request, Sprite sprite)
{
    private readonly WeakReference<Sprite> m_reference = new(sprite);
    private Sprite? m_kept = sprite;

    public ArtRequest Request { get; } = request;

    /// <summary>Doesn't use <see cref="Find"/>, which would hold the sprite strongly again.</summary>
    public void Unsee()
    {
        if (m_reference.TryGetTarget(out var sprite))
            sprite.IsSeen = false;
    }

    public void Release() => m_kept = null;

    public Sprite? Find() => m_reference.TryGetTarget(out var sprite) ? m_kept = sprite : null;
}
