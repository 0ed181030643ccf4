using System.Collections;

namespace CrumbClub.Core;

/// <summary>An operation that is complete when its sequence has ended.</summary>
public sealed class AsyncEnumerator : AsyncOperation
{
    private IEnumerator? m_enumerator;

    public void SetEnumerator(IEnumerator enumerator) => m_enumerator = enumerator;

    protected override IEnumerator Wait()
    {
        yield return m_enumerator;
        Complete();
    }
}
