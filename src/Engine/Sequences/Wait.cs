namespace CrumbClub.Engine;

/// <summary>What a sequence can yield to pause; yielding null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Goes on after this frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    /// <summary>Seconds of the game's clock, which can be slowed or stopped.</summary>
    public static Wait Seconds(double seconds) => new GameSeconds(seconds);

    /// <summary>Real seconds, also those that pass while the computer sleeps.</summary>
    public static Wait RealSeconds(double seconds) => new ClockSeconds(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait While(Func<bool> condition) => new Condition(() => !condition());

    /// <summary>Until the task has ended; a failed task fails the sequence.</summary>
    public static Wait For(Task task) => new TaskEnd(task);

    internal virtual void Begin(Stage stage)
    {
    }

    internal abstract bool IsOver(Stage stage);

    private sealed class FrameEnd : Wait
    {
        internal override bool IsOver(Stage stage) => stage.Phase == FramePhase.EndOfFrame;
    }

    private sealed class GameSeconds(double seconds) : Wait
    {
        private double m_end;

        internal override void Begin(Stage stage) => m_end = stage.Time.Now + seconds;

        internal override bool IsOver(Stage stage) => stage.Time.Now >= m_end;
    }

    private sealed class ClockSeconds(double seconds) : Wait
    {
        private double m_end;

        internal override void Begin(Stage stage) => m_end = stage.Time.RealNow + stage.Time.Away + seconds;

        internal override bool IsOver(Stage stage) => stage.Time.RealNow + stage.Time.Away >= m_end;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(Stage stage) => condition();
    }

    private sealed class TaskEnd(Task task) : Wait
    {
        internal override bool IsOver(Stage stage)
        {
            if (task.IsCompleted)
                task.GetAwaiter().GetResult();
            return task.IsCompleted;
        }
    }
}
