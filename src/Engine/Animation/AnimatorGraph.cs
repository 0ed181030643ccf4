namespace CrumbClub.Engine;

/// <summary>The states of an animator, each named after its clip, and the ways between them. The first clip is where it starts.</summary>
public sealed class AnimatorGraph(params AnimationClip[] clips)
{
    private readonly List<AnimatorTransition> m_transitions = [];

    internal AnimationClip[] Clips { get; } = clips;

    internal List<AnimatorTransition> Transitions => m_transitions;

    /// <summary>Adds a transition from any state, even from the target itself. Those added first are tried first.</summary>
    public AnimatorGraph FromAny(string to, float fade, params AnimatorCondition[] conditions) =>
        Add(new AnimatorTransition(null, to, fade, AtEnd: false, conditions));

    public AnimatorGraph From(string from, string to, float fade, params AnimatorCondition[] conditions) =>
        Add(new AnimatorTransition(from, to, fade, AtEnd: false, conditions));

    /// <summary>Once the clip has ended and the conditions hold.</summary>
    public AnimatorGraph AfterEnd(string from, string to, float fade, params AnimatorCondition[] conditions) =>
        Add(new AnimatorTransition(from, to, fade, AtEnd: true, conditions));

    private AnimatorGraph Add(AnimatorTransition transition)
    {
        if (Array.TrueForAll(Clips, clip => clip.Name != transition.To))
            throw new ArgumentException($"the animator has no state \"{transition.To}\"");
        m_transitions.Add(transition);
        return this;
    }
}
