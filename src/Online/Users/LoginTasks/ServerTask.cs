namespace CrumbClub.Online;

/// <summary>One step of a <see cref="ServerTaskMachine"/>. It succeeds or fails, and knows the next step for both cases.</summary>
public abstract class ServerTask
{
    public enum State
    {
        Inactive,
        Active,
        Success,
        Failure,
    }

    public State CurrentState { get; protected set; }

    /// <summary>What comes next; null ends the machine.</summary>
    public ServerTask? OnSuccess { get; set; }

    /// <inheritdoc cref="OnSuccess"/>
    public ServerTask? OnFailure { get; set; }

    public virtual void Start(ServerTaskMachine machine) => CurrentState = State.Active;

    public virtual void Update(ServerTaskMachine machine)
    {
    }

    public virtual void Finish(ServerTaskMachine machine) => CurrentState = State.Inactive;

    protected void End(bool isSuccess) => CurrentState = isSuccess ? State.Success : State.Failure;

    /// <summary>Ends with the outcome of work that takes a while; work that throws has failed.</summary>
    protected async void EndWith(Func<Task<bool>> work)
    {
        var isSuccess = false;
        try
        {
            isSuccess = await work();
        }
        catch (Exception exception)
        {
            Core.Log.Warning(LogID.DUNVEL, "{0}", exception);
        }
        End(isSuccess);
    }
}
