namespace CrumbClub.Engine;

/// <summary>The components that take part in one step of the frame, in their order.</summary>
internal sealed class StepList(int mark, Action<Component> step)
{
    private static readonly Comparison<Component> s_byOrder = (a, b) =>
        a.Kind.Order != b.Kind.Order ? a.Kind.Order.CompareTo(b.Kind.Order) : a.Turn.CompareTo(b.Turn);

    private readonly List<Component> m_members = [];
    private readonly List<Component> m_newcomers = [];

    /// <summary>Who joins during a pass takes part from the next one on.</summary>
    public void Join(Component component)
    {
        if ((component.StepMarks & mark) != 0)
            return;
        component.StepMarks |= mark;
        m_newcomers.Add(component);
    }

    /// <summary>Steps every live member; who has gone to sleep since leaves the list.</summary>
    public void Run()
    {
        if (m_newcomers.Count > 0)
        {
            m_members.AddRange(m_newcomers);
            m_newcomers.Clear();
            m_members.Sort(s_byOrder);
        }

        var kept = 0;
        for (var i = 0; i < m_members.Count; i++)
        {
            var member = m_members[i];
            if (!member.IsLive)
            {
                member.StepMarks &= ~mark;
                continue;
            }
            m_members[kept++] = member;
            if (member.IsStarted)
                step(member);
        }
        m_members.RemoveRange(kept, m_members.Count - kept);
    }
}
