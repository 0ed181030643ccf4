namespace CrumbClub.ClubServer;

/// <summary>
/// Runs requests one after the other on a background thread. Waiting ones share a transaction, and so one wait for the
/// disk. They are answered after its commit.
/// </summary>
internal sealed class Turns(ClubDatabase database) : IDisposable
{
    private const int c_mostTogether = 100;

    private readonly Lock m_lock = new();
    private readonly Lock m_working = new();
    private readonly Queue<Turn> m_waiting = [];
    private bool m_isBusy;
    private bool m_isClosed;

    /// <summary>Does all of the work or, when it throws, nothing of it.</summary>
    public Task<byte[]> Take(Func<byte[]> work)
    {
        var turn = new Turn(work);
        lock (m_lock)
        {
            m_waiting.Enqueue(turn);
            if (m_isBusy)
                return turn.Task;
            m_isBusy = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(_ => ServeAll(), null);
        return turn.Task;
    }

    /// <summary>Waits for the requests that are being served; later ones are refused.</summary>
    public void Dispose()
    {
        lock (m_working)
        {
            m_isClosed = true;
            database.Dispose();
        }
    }

    private void ServeAll()
    {
        while (true)
        {
            var turns = new List<Turn>();
            lock (m_lock)
            {
                while (turns.Count < c_mostTogether && m_waiting.TryDequeue(out var turn))
                    turns.Add(turn);
                if (turns.Count == 0)
                {
                    m_isBusy = false;
                    return;
                }
            }
            Serve(turns);
        }
    }

    private void Serve(List<Turn> turns)
    {
        try
        {
            lock (m_working)
            {
                if (m_isClosed)
                    throw new ClubException(Online.Error.ServiceUnavailable, "The club is closed.");
                database.Transact(() => turns.ForEach(turn => turn.Do(database)));
            }
            turns.ForEach(turn => turn.Finish());
        }
        catch (Exception fault)
        {
            turns.ForEach(turn => turn.Fail(fault));
        }
    }

    private sealed class Turn(Func<byte[]> work)
    {
        private readonly TaskCompletionSource<byte[]> m_completion = new(TaskCreationOptions.RunContinuationsAsynchronously);
        private byte[]? m_answer;
        private Exception? m_fault;

        public Task<byte[]> Task => m_completion.Task;

        /// <summary>A fault fails only this request, unless it has ended the shared transaction.</summary>
        public void Do(ClubDatabase database)
        {
            try
            {
                m_answer = database.Attempt(work);
            }
            catch (Exception fault) when (database.IsInTransaction)
            {
                m_fault = fault;
            }
        }

        public void Finish()
        {
            if (m_fault is null)
                m_completion.SetResult(m_answer!);
            else
                m_completion.SetException(m_fault);
        }

        public void Fail(Exception fault) => m_completion.TrySetException(m_fault ?? fault);
    }
}
