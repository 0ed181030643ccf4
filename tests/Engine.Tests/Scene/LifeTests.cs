using System.Collections;

namespace CrumbClub.Engine.Tests;

public sealed class LifeTests : StageFixture
{
    private static readonly List<string> s_diary = [];

    public LifeTests() => s_diary.Clear();

    [Fact]
    public void AComponentLivesItsStepsInOrder()
    {
        var cat = new SceneObject("cat");
        cat.SetActive(false);
        cat.Add<Diarist>();
        Assert.Empty(s_diary);

        cat.SetActive(true);
        Assert.Equal(["cat wake", "cat enable"], s_diary);
        Step(2);
        cat.SetActive(false);
        cat.SetActive(true);
        Step();
        cat.Destroy();
        Assert.True(cat != null);
        Step();
        Assert.True(cat == null);
        Assert.Equal(
        [
            "cat wake", "cat enable", "cat start", "cat update", "cat late", "cat update", "cat late",
            "cat disable", "cat enable", "cat update", "cat late", "cat update", "cat late", "cat disable", "cat destroy"
        ], s_diary);
    }

    [Fact]
    public void AWholeTreeWakesByExecutionOrderFirst()
    {
        var root = new SceneObject("root");
        root.SetActive(false);
        root.Add<Diarist>();
        new SceneObject("early", root).Add<EarlyDiarist>();
        new SceneObject("late", root).Add<Diarist>();
        root.SetActive(true);
        Assert.Equal(["early wake", "early enable", "root wake", "root enable", "late wake", "late enable"], s_diary);
        s_diary.Clear();
        Step();
        Assert.Equal(["early start", "root start", "late start"], s_diary[..3]);
        Assert.Equal(["early update", "root update", "late update"], s_diary[3..6]);
    }

    [Fact]
    public void ACopyOwnsItsParts()
    {
        var template = new SceneObject("row");
        template.SetActive(false);
        var label = new SceneObject("label", template);
        var outside = new SceneObject("outside");
        var row = template.Add<Row>();
        row.Label = label;
        row.Marked = (label, 4);
        row.All.Add(label);
        row.All.Add(outside);
        row.Pressed += () => label.Name = "pressed";
        row.Style.Size = 2;

        var copy = template.Clone(outside);
        var copied = copy.Get<Row>()!;
        Assert.Same(copy.Children[0], copied.Label);
        Assert.Equal((copy.Children[0], 4), copied.Marked);
        Assert.Equal([copy.Children[0], outside], copied.All);
        copied.Press();
        Assert.Equal(("label", "pressed"), (label.Name, copied.Label!.Name));
        copied.Style.Size = 3;
        Assert.Equal(2, row.Style.Size);
        copied.Seen.Add("cat");
        Assert.Empty(row.Seen);
        Assert.NotEqual(template.InstanceId, copy.InstanceId);
        Assert.False(copy.ActiveInHierarchy);
    }

    [Fact]
    public void SequencesStepAtOnceThenOnceAFrame()
    {
        var runner = new SceneObject("runner").Add<Runner>();
        var log = new List<string>();
        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
        }
        IEnumerator Outer()
        {
            log.Add("first");
            yield return Inner();
            log.Add("second");
            yield return Wait.EndOfFrame;
            log.Add("frame end");
            yield return Wait.Seconds(0.1);
            log.Add("later");
        }

        var sequence = runner.StartSequence(Outer());
        Assert.Equal(["first", "inner"], log);
        Step();
        Assert.Equal(["first", "inner", "second", "frame end"], log);
        Step(3);
        Assert.Equal(4, log.Count);
        runner.Enabled = false;
        Step();
        Assert.Equal("later", log[^1]);
        Assert.False(sequence.IsRunning);
    }

    [Fact]
    public void AStoppedSequenceRunsItsFinallyBlocksAndAFaultInOneKeepsNobodyAwake()
    {
        var faults = 0;
        Stage.FaultHandler = (_, _) => faults++;
        var runner = new SceneObject("runner").Add<Runner>();
        var isCleanedUp = false;
        IEnumerator Steps()
        {
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                isCleanedUp = true;
                throw new IOException("The disk is full.");
            }
        }

        runner.StartSequence(Steps());
        var neighbour = runner.Object.Add<Runner>();
        runner.Object.SetActive(false);
        Assert.Equal((true, 1, false), (isCleanedUp, faults, neighbour.IsActiveAndEnabled));
    }

    [Fact]
    public async Task AwaitedTasksGoOnOnTheMainThread()
    {
        var thread = Environment.CurrentManagedThreadId;
        var resumedOn = 0;
        async Task Work()
        {
            await Task.Run(static () => Thread.Sleep(5));
            resumedOn = Environment.CurrentManagedThreadId;
        }

        var work = Work();
        // A busy machine may be late to begin it.
        for (var i = 0; i < 20_000 && !work.IsCompleted; i++)
        {
            Thread.Sleep(1);
            Step();
        }
        Assert.Equal(thread, resumedOn);
        SynchronizationContext.SetSynchronizationContext(null);
        await work;
    }

    [Fact]
    public void WhatAFrameAwaitsGoesOnInAFrameWhoeverDrivesIt()
    {
        var driver = new SynchronizationContext();
        SynchronizationContext.SetSynchronizationContext(driver);
        var resumedOn = 0;
        Stage.Post(() => _ = Work());
        Step(2);
        Assert.Equal(Environment.CurrentManagedThreadId, resumedOn);
        Assert.Same(driver, SynchronizationContext.Current);

        async Task Work()
        {
            await Task.Yield();
            resumedOn = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void LongGapsAreTimeAwayAndHitchesAreClamped()
    {
        var away = 0.0;
        Stage.TimeAway += seconds => away = seconds;
        Step(seconds: 5);
        Assert.Equal((StageTime.LongestStep, 0.0), (Stage.Time.Now, away));
        Step(seconds: 60);
        Assert.Equal((StageTime.LongestStep, 60.0), (Stage.Time.Now, away));
    }

    [Theory]
    [InlineData(8 * 3600, 8 * 3600)]
    [InlineData(9, 0)]
    [InlineData(-7200, 0)]
    public void ANightAsleepIsTimeAwayThoughOnlyTheCalendarWentOn(double slept, double expected)
    {
        var away = 0.0;
        Stage.TimeAway += seconds => away = seconds;
        Step(5);
        Clock.UtcNow += TimeSpan.FromSeconds(slept);
        Step(5);
        Assert.Equal(expected, away, 1.0);
    }

    [Fact]
    public void AQuietFrameAllocatesNothing()
    {
        for (var i = 0; i < 50; i++)
            new SceneObject("quiet").Add<Runner>();
        Step(10);
        Assert.Equal(0, Allocation.Of(() => Step(600)));
        Assert.False(Stage.PictureChanged);
    }

    private class Diarist : Component
    {
        protected override void OnWake() => Write("wake");

        protected override void OnEnable() => Write("enable");

        protected override void OnStart() => Write("start");

        protected override void OnUpdate() => Write("update");

        protected override void OnLateUpdate() => Write("late");

        protected override void OnDisable() => Write("disable");

        protected override void OnDestroy() => Write("destroy");

        private void Write(string step) => s_diary.Add($"{Object.Name} {step}");
    }

    [ExecutionOrder(-100)]
    private sealed class EarlyDiarist : Diarist;

    private sealed class Runner : Component
    {
        protected override void OnUpdate()
        {
        }
    }

    private sealed class Row : Component
    {
        public event Action? Pressed;

        public SceneObject? Label { get; set; }

        public (SceneObject? Part, int Times) Marked { get; set; }

        public List<SceneObject> All { get; } = [];

        public HashSet<string> Seen { get; } = [];

        public RowStyle Style { get; } = new();

        public void Press() => Pressed?.Invoke();
    }

    [CopiedWithOwner]
    private sealed class RowStyle
    {
        public int Size { get; set; }
    }
}
