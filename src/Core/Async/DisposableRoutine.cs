using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>A running sequence of a component and its iterator, disposed of together.</summary>
public sealed class DisposableRoutine(Sequence routine, IEnumerator enumerator) : IDisposable
{
    private IEnumerator? m_enumerator = enumerator;

    public Sequence? Routine { get; private set; } = routine;

    /// <summary>Disposes of what the sequence yielded last, and of the sequence.</summary>
    public void Dispose()
    {
        (m_enumerator?.Current as IDisposable)?.Dispose();
        (m_enumerator as IDisposable)?.Dispose();
        m_enumerator = null;
        Routine = null;
    }
}
