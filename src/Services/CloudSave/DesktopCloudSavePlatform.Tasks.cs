using System.Collections;
using CrumbClub.Core;

namespace CrumbClub.Services;

// The task queue: one task runs at a time, and a new one replaces waiting ones of its kind.
public sealed partial class DesktopCloudSavePlatform
{
    private readonly List<CloudTask> m_tasks = [];

    private enum State
    {
        NotStarted,
        Started,
        Finished,
    }

    private IEnumerator LoadInternal()
    {
        yield return Open();
        if (m_currentProfile is null)
            Log.Error(LogID.CLOUD_SAVE, "NOT AUTHED, NOT Doing platform load");
        CloudSaveLog.Log("AndroidCloudSavePlatform.Load loading complete");
        FireCloudSaveChanged();
    }

    /// <summary>Queues a task in place of those of its kind that still wait.</summary>
    private void AddTask<T>(T task) where T : CloudTask
    {
        var removed = m_tasks.RemoveAll(static other => other is T { CurrentState: not State.Started });
        CloudSaveLog.Log("CloudSaveManager.AddTask({0}): Num Removed {1}", typeof(T).Name, removed);
        if (task is LoadTask && m_tasks.Exists(static other => other is T))
            return;
        m_tasks.Add(task);
        ExecuteNextTask();
    }

    private void ExecuteNextTask()
    {
        Destroyed |= Factory.IsQuitting;
        if (Destroyed || m_tasks.Exists(static task => task.CurrentState == State.Started))
            return;
        if (m_tasks.Find(static task => task.CurrentState == State.NotStarted) is not { } next)
            return;
        CloudSaveLog.Log("CloudSaveManager.ExecuteNextTask starting {0}. Count: {1}", next, m_tasks.Count);
        next.CurrentState = State.Started;
        StartSequence(Execute(next));
    }

    private IEnumerator Execute(CloudTask task)
    {
        try
        {
            yield return task.Execute();
        }
        finally
        {
            // Also after a failure, or the queue would stop.
            CloudSaveLog.Log("CloudSaveManager.EndTask {0}", task);
            task.CurrentState = State.Finished;
            MoveWhenIdle();
            if (IsActiveAndEnabled)
                ExecuteNextTask();
        }
    }

    /// <summary>
    /// Switches to the chosen folder once no task runs. Forgets the known copy, or the next upload would overwrite the new
    /// folder's copy unread.
    /// </summary>
    private void MoveWhenIdle()
    {
        if (!m_mustMove || m_tasks.Exists(static task => task.CurrentState == State.Started))
            return;
        SavedGames = CloudFolder.Open();
        (m_currentProfile, m_profileTimestamp) = (null, null);
        m_mustMove = false;
    }

    private abstract class CloudTask
    {
        public State CurrentState { get; set; }

        public abstract IEnumerator Execute();

        public override string ToString() => $"{GetType().Name} [{CurrentState}]";
    }

    private sealed class LoadTask(DesktopCloudSavePlatform manager) : CloudTask
    {
        public override IEnumerator Execute() => manager.LoadInternal();
    }

    private sealed class DeleteTask(DesktopCloudSavePlatform manager) : CloudTask
    {
        public override IEnumerator Execute() => manager.DeleteInternal();
    }

    private sealed class SaveTask(DesktopCloudSavePlatform manager) : CloudTask
    {
        /// <summary>The player has chosen the cloud's save meanwhile, so this upload must not overwrite it.</summary>
        public bool IsOutdated { get; set; }

        public override IEnumerator Execute() => manager.SaveInternal(this);
    }
}
