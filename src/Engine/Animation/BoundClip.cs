namespace CrumbClub.Engine;

/// <summary>A clip whose names of parts and switches are resolved to indices in a pose.</summary>
internal sealed class BoundClip
{
    private readonly (int Value, Curve Curve)[] m_curves;
    private readonly (int Switch, float Time, string Value)[] m_switches;

    public BoundClip(AnimationClip clip, PoseLayout layout)
    {
        Clip = clip;
        m_curves =
        [
            .. clip.Curves
                .Select(track => (Part: Array.IndexOf(layout.Parts, track.Part), track.Channel, track.Curve))
                .Where(track => track.Part >= 0)
                .Select(track => (track.Part * Pose.Channels + (int)track.Channel, track.Curve))
        ];
        m_switches =
        [
            .. clip.Switches
                .Select(track => (Array.IndexOf(layout.Switches, track.Switch), track.Time, track.Value))
                .Where(track => track.Item1 >= 0)
        ];
    }

    public AnimationClip Clip { get; }

    /// <summary>Blends the clip into a pose. For the whole body, parts that the clip doesn't move blend back to rest.</summary>
    public void Apply(Pose pose, float time, float weight, bool wholeBody)
    {
        var values = pose.Values;
        if (wholeBody)
        {
            pose.Relax(weight);
            foreach (var (value, curve) in m_curves)
                values[value] += (curve.Evaluate(time) - Pose.RestOf(value)) * weight;
        }
        else
        {
            foreach (var (value, curve) in m_curves)
                values[value] += (curve.Evaluate(time) - values[value]) * weight;
        }

        if (weight < 0.5f)
            return;
        foreach (var (index, from, value) in m_switches)
        {
            if (time >= from)
                pose.SetSwitch(index, value);
        }
    }

    /// <summary>Sets the first switch passed since the last step, even if a later one applies by now.</summary>
    public void ApplyPassedSwitch(Pose pose, float since, float time)
    {
        var hasStartedAnew = time < since;
        foreach (var (index, from, value) in m_switches)
        {
            if (from <= since || (from > time && !hasStartedAnew))
                continue;
            pose.SetSwitch(index, value);
            return;
        }
    }
}
