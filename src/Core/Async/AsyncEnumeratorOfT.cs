using System.Collections;

namespace CrumbClub.Core;

/// <summary>An operation whose sequence has to end and whose data have to arrive. It waits for a sequence to be set.</summary>
public sealed class AsyncEnumerator<T> : AsyncOperation<T>
{
    private IEnumerator? m_enumerator;

    public void SetEnumerator(IEnumerator enumerator) => m_enumerator = enumerator;

    protected override IEnumerator Wait()
    {
        while (m_enumerator is null)
            yield return null;
        yield return m_enumerator;
        if (!IsComplete)
            yield return base.Wait();
    }
}
