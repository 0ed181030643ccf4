namespace CrumbClub.Engine;

/// <summary>A sprite that was handed out. Once let go, it is only remembered while someone else holds it.</summary>
internal sealed class KnownSprite(ArtRequest request, Sprite sprite)
{
    private readonly WeakReference<Sprite> m_reference = new(sprite);
    private Sprite? m_kept = sprite;

    public ArtRequest Request { get; } = request;

    /// <summary>Not asked by <see cref="Find"/>, which would keep it.</summary>
    public void Unsee()
    {
        if (m_reference.TryGetTarget(out var sprite))
            sprite.IsSeen = false;
    }

    public void LetGo() => m_kept = null;

    public Sprite? Find() => m_reference.TryGetTarget(out var sprite) ? m_kept = sprite : null;
}
