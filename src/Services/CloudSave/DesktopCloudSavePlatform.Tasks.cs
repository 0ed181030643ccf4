using System.Collections;

namespace CrumbClub.Services;

// One thing after the other: of the uploads that wait, only the newest is worth anything.
public sealed partial class DesktopCloudSavePlatform
{
    private readonly List<CloudTask> m_tasks = [];

    private enum State
    {
        NotStarted,
        Started,
        Finished,
    }

    private IEnumerator LoadThenSave(SaveTask upload)
    {
        while (m_mustMove)
            yield return null;
        CloudSaveLog.Log("CloudSaveManager.LoadThenSave authenticated: {0}", SavedGames.IsAuthenticated);
        yield return WaitForSignIn();
        if (SavedGames.IsAuthenticated)
            yield return LoadInternal(upload);
    }

    private IEnumerator LoadInternal(SaveTask? upload)
    {
        m_isInitialised = true;
        var load = AddTask(new LoadTask(this));
        if (upload is not null)
            AddTask(upload);
        while (load.CurrentState != State.Finished)
            yield return null;
        CloudSaveLog.Log("AndroidCloudSavePlatform.Load loading complete");
        FireCloudSaveChanged();
    }

    /// <summary>Queues a task in place of those of its kind that still wait; answers the one that does its work.</summary>
    private T AddTask<T>(T task) where T : CloudTask
    {
        var removed = m_tasks.RemoveAll(static other => other is T { CurrentState: not State.Started });
        CloudSaveLog.Log("CloudSaveManager.AddTask({0}): Num Removed {1}", typeof(T).Name, removed);
        if (task is LoadTask && m_tasks.Find(static other => other is T) is T running)
            return running;
        m_tasks.Add(task);
        ExecuteNextTask();
        return task;
    }

    private void ExecuteNextTask()
    {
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
            // Whatever happened to it, the others must get their turn.
            CloudSaveLog.Log("CloudSaveManager.EndTask {0}", task);
            task.CurrentState = State.Finished;
            MoveWhenIdle();
            if (IsActiveAndEnabled)
                ExecuteNextTask();
        }
    }

    /// <summary>What was seen in one folder says nothing about the game in another, which would be written over.</summary>
    private void MoveWhenIdle()
    {
        if (!m_mustMove || m_tasks.Exists(static task => task.CurrentState == State.Started))
            return;
        m_tasks.ForEach(static task => task.CurrentState = State.Finished);
        SavedGames = CloudFolder.Open();
        (m_isInitialised, m_currentProfile, m_profileTimestamp) = (false, null, null);
        m_mustMove = m_forceNoConflictResolution = false;
    }

    private abstract class CloudTask
    {
        public State CurrentState { get; set; }

        public abstract IEnumerator Execute();

        public override string ToString() => $"{GetType().Name} [{CurrentState}]";
    }

    private sealed class LoadTask(DesktopCloudSavePlatform manager) : CloudTask
    {
        public override IEnumerator Execute() => manager.Open(null);
    }

    private sealed class SaveTask(DesktopCloudSavePlatform manager, CloudProfile profile, string description) : CloudTask
    {
        public CloudProfile Profile => profile;

        public string Description => description;

        /// <summary>The player decided something else meanwhile.</summary>
        public bool IsOutdated { get; set; }

        public override IEnumerator Execute() => manager.SaveInternal(this);
    }
}
