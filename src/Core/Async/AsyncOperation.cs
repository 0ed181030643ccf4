using System.Collections;

namespace CrumbClub.Core;

/// <summary>An operation that completes later. A sequence can yield it to wait for it; any thread may complete it.</summary>
public class AsyncOperation : IEnumerator
{
    private readonly IEnumerator m_runner;
    private volatile bool m_isComplete;

    public AsyncOperation() => m_runner = Wait();

    public bool IsComplete => m_isComplete;

    public object? Current => m_runner.Current;

    public AsyncOperation Complete()
    {
        m_isComplete = true;
        return this;
    }

    public bool MoveNext() => m_runner.MoveNext();

    public void Reset()
    {
    }

    /// <summary>The iterator behind a wait: it ends once the operation is complete.</summary>
    protected virtual IEnumerator Wait()
    {
        while (!m_isComplete)
            yield return null;
    }
}
