namespace CrumbClub.Engine;

/// <summary>
/// A running game: the scene tree, its clocks and the frame that steps them. Everything on it belongs to one thread.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>A longer gap between two frames was time away (sleep, a dragged window), not play.</summary>
    public const double LongestGap = 10;

    [ThreadStatic]
    private static Stage? s_current;

    private readonly MainThread m_mainThread;
    private readonly SynchronizationContext? m_outerContext;
    private readonly List<Action>[] m_systems =
        [.. Enum.GetValues<FramePhase>().Select(static _ => new List<Action>())];

    private readonly StepList m_updates = new(1, static component => component.Update());
    private readonly StepList m_animations = new(2, static component => component.Animate());
    private readonly StepList m_lateUpdates = new(4, static component => component.LateUpdate());
    private readonly List<Component> m_live = [];
    private readonly List<SceneObject> m_doomed = [];
    private readonly List<Component> m_doomedComponents = [];
    private readonly Queue<SceneLoad> m_loads = new();
    private readonly Stack<ComponentBatch> m_batches = new();
    private ComponentBatch m_unstarted = new();
    private ComponentBatch m_starting = new();
    private ArtLibrary? m_art;
    private double m_lastSeconds;
    private DateTime m_lastMoment;
    private long m_lastTurn;

    /// <summary>Makes this the thread's stage until it is disposed.</summary>
    public Stage(IClock clock, Random random)
    {
        Clock = clock;
        Random = random;
        Sequences = new SequenceRunner(this);
        Motions = new MotionRunner(this);
        CanvasUpdates = new CanvasUpdates(this);
        Display = new Display(this);
        Input = new StageInput(this);
        Pace = new Pace(clock.Seconds);
        m_lastSeconds = clock.Seconds;
        m_lastMoment = clock.UtcNow;
        m_mainThread = new MainThread(this);
        m_outerContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(m_mainThread);
        s_current = this;
    }

    /// <summary>Raised after a long gap, before the frame that follows it, with the seconds away.</summary>
    public event Action<double>? TimeAway;

    public static Stage Current => s_current ?? throw new InvalidOperationException("No stage on this thread.");

    public static bool Exists => s_current is not null;

    public IClock Clock { get; }

    public Random Random { get; }

    public StageTime Time { get; } = new();

    public Pace Pace { get; }

    /// <summary>The window that shows it; null if it runs without one.</summary>
    public IGameWindow? Window { get; internal set; }

    /// <summary>Pause, focus and the end of the game.</summary>
    public AppNotices Notices { get; } = new();

    public SequenceRunner Sequences { get; }

    public MotionRunner Motions { get; }

    public CanvasUpdates CanvasUpdates { get; }

    public Display Display { get; }

    public StageInput Input { get; }

    /// <summary>Where sprites come from; given by whoever opens the game.</summary>
    public ArtLibrary Art
    {
        get => m_art ?? throw new InvalidOperationException("The stage has no art.");
        set
        {
            LeaveArt();
            m_art = value;
            m_art.Redrawn += Display.RemakeGraphics;
            m_art.Arrived += CanvasUpdates.ShowArrived;
            m_art.Filled += Send;
        }
    }

    public FramePhase Phase { get; private set; }

    /// <summary>Set by whatever changes the picture; a frame in which nothing did is not drawn again.</summary>
    public bool PictureChanged { get; private set; } = true;

    /// <summary>Handles exceptions of components; without it they propagate to the caller of <see cref="Step"/>.</summary>
    public Action<Exception, EngineObject?>? FaultHandler { get; set; }

    /// <summary>What the handler took last.</summary>
    public Exception? LastFault { get; private set; }

    public bool IsLoading => m_loads.Count > 0;

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>Differs from a remembered value once something was shown, hidden, moved or sorted within the tree.</summary>
    internal int TreeVersion { get; private set; }

    public void MarkPictureChanged() => PictureChanged = true;

    internal void MarkTreeChanged()
    {
        TreeVersion++;
        PictureChanged = true;
    }

    /// <summary>Has a system called in every frame, after the components' own work in that phase.</summary>
    public void AddSystem(FramePhase phase, Action run) => m_systems[(int)phase].Add(run);

    public void RemoveSystem(FramePhase phase, Action run) => m_systems[(int)phase].Remove(run);

    /// <summary>Runs the action at the start of the next frame; callable from any thread.</summary>
    public void Post(Action action) => m_mainThread.Post(static call => ((Action)call!)(), action);

    /// <summary>One frame, as long as the clock says.</summary>
    public void Step()
    {
        var outer = SynchronizationContext.Current;
        if (ReferenceEquals(outer, m_mainThread))
        {
            RunFrame();
            return;
        }
        // The caller's own context is restored after the frame. With this one it would wait for tasks that only continue in a later frame.
        SynchronizationContext.SetSynchronizationContext(m_mainThread);
        try
        {
            RunFrame();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outer);
        }
    }

    /// <summary>Builds a scene asleep at the end of a frame and wakes it; it is done one frame later.</summary>
    public SceneLoad Load(SceneBuilder builder)
    {
        var load = new SceneLoad(builder);
        m_loads.Enqueue(load);
        return load;
    }

    /// <summary>Builds a scene and wakes it before this returns.</summary>
    public SceneObject LoadNow(SceneBuilder builder)
    {
        var root = new SceneObject(builder.Name, null, hasArea: false);
        root.SetActive(false);
        try
        {
            builder.Build(root);
        }
        catch
        {
            root.DestroyNow();
            throw;
        }
        root.SetActive(true);
        return root;
    }

    /// <summary>The first live component of a kind, or null.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var component in m_live)
        {
            if (component is T match)
                return match;
        }
        return null;
    }

    /// <summary>Adds every live component of a kind to the list.</summary>
    public void FindAll<T>(List<T> found) where T : class
    {
        foreach (var component in m_live)
        {
            if (component is T match)
                found.Add(match);
        }
    }

    public void Dispose()
    {
        LeaveArt();
        while (RootList.Count > 0)
            RootList[^1].DestroyNow();
        if (ReferenceEquals(SynchronizationContext.Current, m_mainThread))
            SynchronizationContext.SetSynchronizationContext(m_outerContext);
        if (ReferenceEquals(s_current, this))
            s_current = null;
    }

    /// <summary>True when the fault was taken care of; false lets it go on.</summary>
    internal bool Report(Exception exception, EngineObject? source)
    {
        if (FaultHandler is null)
            return false;
        LastFault = exception;
        FaultHandler(exception, source);
        return true;
    }

    internal long NextTurn() => ++m_lastTurn;

    internal void Enlist(Component component)
    {
        m_live.Add(component);
        if (!component.IsStarted)
            m_unstarted.Items.Add(component);
        if (component.Kind.Updates)
            m_updates.Join(component);
        if (component.Kind.Animates)
            m_animations.Join(component);
        if (component.Kind.LateUpdates)
            m_lateUpdates.Join(component);
    }

    internal void Dismiss(Component component) => m_live.Remove(component);

    internal void DestroyLater(SceneObject sceneObject) => m_doomed.Add(sceneObject);

    internal void DestroyLater(Component component) => m_doomedComponents.Add(component);

    internal ComponentBatch BorrowBatch() => m_batches.TryPop(out var batch) ? batch : new ComponentBatch();

    internal void Return(ComponentBatch batch)
    {
        batch.Clear();
        m_batches.Push(batch);
    }

    private void RunFrame()
    {
        var seconds = Clock.Seconds;
        Time.Advance(PlayedSince(seconds, Clock.UtcNow));
        Pace.Advance(seconds);

        m_mainThread.Run();
        m_art?.Work(isDisturbing: !Pace.IsQuiet);
        Run(FramePhase.Input);
        Phase = FramePhase.Update;
        StartNewcomers();
        m_updates.Run();
        RunSystems();
        Phase = FramePhase.Motion;
        Motions.Run();
        m_animations.Run();
        RunSystems();
        Phase = FramePhase.Sequences;
        Sequences.Run(atFrameEnd: false);
        RunSystems();
        Phase = FramePhase.LateUpdate;
        m_lateUpdates.Run();
        RunSystems();
        Run(FramePhase.Layout);
        Run(FramePhase.Rebuild);
        Run(FramePhase.Masks);
        var isDrawn = PictureChanged;
        PictureChanged = false;
        if (isDrawn)
            Run(FramePhase.Draw);
        Phase = FramePhase.EndOfFrame;
        Sequences.Run(atFrameEnd: true);
        RunSystems();
        BuildNextScene();
        DestroyDoomed();
        Phase = FramePhase.Idle;
    }

    private void LeaveArt()
    {
        m_art?.Redrawn -= Display.RemakeGraphics;
        m_art?.Arrived -= CanvasUpdates.ShowArrived;
        m_art?.Filled -= Send;
    }

    private void Send(Texture texture) => Window?.Renderer.Send(texture);

    /// <summary>Seconds of play since the last frame. A gap over <see cref="LongestGap"/> counts as 0 and raises TimeAway.</summary>
    private double PlayedSince(double seconds, DateTime moment)
    {
        var gap = seconds - m_lastSeconds;
        var onCalendar = (moment - m_lastMoment).TotalSeconds;
        (m_lastSeconds, m_lastMoment) = (seconds, moment);
        // On some systems only the calendar goes on while the machine sleeps.
        var away = onCalendar > gap + LongestGap ? onCalendar : gap;
        if (away <= LongestGap)
            return gap;
        Time.Away += away;
        TimeAway.Tell(away);
        return 0;
    }

    private void Run(FramePhase phase)
    {
        Phase = phase;
        RunSystems();
    }

    private void RunSystems()
    {
        var systems = m_systems[(int)Phase];
        for (var i = 0; i < systems.Count; i++)
            systems[i]();
    }

    private void StartNewcomers()
    {
        if (m_unstarted.Items.Count == 0)
            return;
        (m_starting, m_unstarted) = (m_unstarted, m_starting);
        m_starting.Sort();
        foreach (var component in m_starting.Items)
        {
            if (component.IsLive && !component.IsStarted)
                component.Start();
        }
        m_starting.Clear();
    }

    private void BuildNextScene()
    {
        if (!m_loads.TryPeek(out var load))
            return;
        if (load.Root is null)
        {
            try
            {
                load.Root = LoadNow(load.Builder);
                return;
            }
            catch (Exception exception) when (Report(exception, null))
            {
            }
        }
        m_loads.Dequeue();
        load.IsDone = true;
    }

    private void DestroyDoomed()
    {
        for (var i = 0; i < m_doomed.Count; i++)
            m_doomed[i].DestroyNow();
        m_doomed.Clear();
        for (var i = 0; i < m_doomedComponents.Count; i++)
            m_doomedComponents[i].DestroyNow();
        m_doomedComponents.Clear();
    }
}
