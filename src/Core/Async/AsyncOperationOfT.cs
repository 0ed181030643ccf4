namespace CrumbClub.Core;

/// <summary>An operation that completes with a result.</summary>
public class AsyncOperation<T> : AsyncOperation
{
    public T? Data { get; private set; }

    public AsyncOperation<T> CompleteWithData(T data)
    {
        Data = data;
        Complete();
        return this;
    }
}
