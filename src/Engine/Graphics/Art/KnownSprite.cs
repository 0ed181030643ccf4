namespace CrumbClub.Engine;

/// <summary>A sprite that was handed out. Once let go, it is only remembered while someone else holds it.</summary>
internal sealed class KnownSprite(ArtRequest request, Sprite sprite)
{
    private readonly WeakReference<Sprite> m_reference = new(sprite);
    private Sprite? m_kept = sprite;

    public ArtRequest Request { get; } = request;

    public void LetGo() => m_kept = null;

    public Sprite? Find() => m_reference.TryGetTarget(out var sprite) ? m_kept = sprite : null;
}
