using System.Collections;

namespace CrumbClub.Core;

/// <summary>An operation that ends once its sequence has ended and its data were set. It waits until it is given a sequence.</summary>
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
