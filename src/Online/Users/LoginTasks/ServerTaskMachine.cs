namespace CrumbClub.Online;

/// <summary>Runs steps one after the other, one a frame. They share values.</summary>
public sealed class ServerTaskMachine
{
    public const string USER = "user";
    public const string SERVICE = "service";
    public const string TOKEN = "token";

    private readonly List<ServerTask> m_allTasks = [];
    private ServerTask? m_currentTask;
    private Action<ServerTaskMachine>? m_onFinished;

    public enum Result
    {
        Success,
        Failure,
        Undetermined,
    }

    public Result TaskResult { get; private set; } = Result.Undetermined;

    /// <summary>What the steps share.</summary>
    public Dictionary<string, object?> MachineMetaData { get; private set; } = [];

    /// <summary>The service's response to the last step that sent a request.</summary>
    public ResponseStatus<Error>? RelevantResponseStatus { get; set; }

    /// <summary>The first task ever added is where the machine begins.</summary>
    public void AddServerTask(ServerTask task) => m_allTasks.Add(task);

    public void AddServerTasks(params ServerTask[] tasks) => m_allTasks.AddRange(tasks);

    /// <summary>Adds tasks of which each follows the success of the one before.</summary>
    public void AddLinearSuccessServerTasks(params ServerTask[] tasks)
    {
        AddServerTasks(tasks);
        for (var i = 1; i < tasks.Length; i++)
            tasks[i - 1].OnSuccess = tasks[i];
    }

    public void LinkServerTask(ServerTask source, ServerTask? success, ServerTask? failure)
    {
        source.OnSuccess = success;
        source.OnFailure = failure;
    }

    /// <summary>Starts the first task. Unless the system runs the machine, the caller updates it.</summary>
    public void Begin(
        Action<ServerTaskMachine>? onFinished, Dictionary<string, object?>? machineMetaData = null, bool systemRun = true)
    {
        m_onFinished = onFinished;
        TaskResult = Result.Undetermined;
        MachineMetaData = machineMetaData ?? [];
        m_currentTask = m_allTasks[0];
        m_currentTask.Start(this);
        if (systemRun)
            ServerTaskMachineRunner.Instance.RunTaskMachine(this);
    }

    public void Update()
    {
        if (m_currentTask is not { } task)
            return;
        if (task.CurrentState == ServerTask.State.Active)
            task.Update(this);
        if (task.CurrentState is not (ServerTask.State.Success or ServerTask.State.Failure))
            return;

        var isSuccess = task.CurrentState == ServerTask.State.Success;
        var next = isSuccess ? task.OnSuccess : task.OnFailure;
        if (next is null)
            TaskResult = isSuccess ? Result.Success : Result.Failure;
        task.Finish(this);
        m_currentTask = next;
        if (next is null)
            m_onFinished?.Invoke(this);
        else
            next.Start(this);
    }

    internal T? Get<T>(string key)
        where T : class => MachineMetaData.GetValueOrDefault(key) as T;
}
