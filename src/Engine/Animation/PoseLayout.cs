namespace CrumbClub.Engine;

/// <summary>The parts that can be moved and the switches that can be set, by name. Shared by all that are built alike.</summary>
public sealed class PoseLayout
{
    private readonly Dictionary<AnimationClip, BoundClip> m_bound = [];

    public PoseLayout(IEnumerable<string> parts, IEnumerable<string>? switches = null)
    {
        Parts = [.. parts];
        Switches = [.. switches ?? []];
    }

    public string[] Parts { get; }

    public string[] Switches { get; }

    /// <summary>The clip with its names looked up. Parts that are missing here stay out.</summary>
    internal BoundClip Bind(AnimationClip clip)
    {
        if (!m_bound.TryGetValue(clip, out var bound))
            m_bound.Add(clip, bound = new BoundClip(clip, this));
        return bound;
    }
}
