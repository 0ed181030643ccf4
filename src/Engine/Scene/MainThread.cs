using System.Collections.Concurrent;

namespace CrumbClub.Engine;

/// <summary>Brings awaited tasks back to the main thread: they go on at the start of the next frame.</summary>
internal sealed class MainThread(Stage stage) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> m_calls = new();

    public override void Post(SendOrPostCallback d, object? state) => m_calls.Enqueue((d, state));

    public override SynchronizationContext CreateCopy() => this;

    internal void Run()
    {
        for (var left = m_calls.Count; left > 0 && m_calls.TryDequeue(out var call); left--)
        {
            try
            {
                call.Call(call.State);
            }
            catch (Exception exception) when (stage.Report(exception, null))
            {
            }
        }
    }
}
