using System.Collections;

namespace CrumbClub.Engine.Tests;

/// <summary>Things that end, or break, in the midst of their own work.</summary>
public sealed class EndTests : StageFixture
{
    private readonly List<Exception> m_faults = [];

    public EndTests() => Stage.FaultHandler = (fault, _) => m_faults.Add(fault);

    [Fact]
    public void WhateverItDoesAtItsEndAComponentEndsOnceAndForGood()
    {
        var room = new SceneObject("room");
        var cat = new SceneObject("cat", room).Add<Stubborn>();
        cat.Leaving = () =>
        {
            cat.Object.DestroyNow();
            cat.Object.SetActive(false);
            cat.Object.SetActive(true);
            cat.Object.SetParent(null);
        };
        cat.Ended = () =>
        {
            cat.DestroyNow();
            cat.StartSequence(cat.Purr());
        };
        cat.Object.DestroyNow();
        Step(3);
        Assert.Equal((1, 0), (cat.Ends, cat.Purrs));
        Assert.Null(Stage.Find<Stubborn>());
        Assert.Equal([room], Stage.Roots);

        var guest = room.Add<Stubborn>();
        guest.Ended = () => guest.StartSequence(guest.Purr());
        guest.DestroyNow();
        Step(3);
        Assert.Equal(0, guest.Purrs);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASequenceEndsWithWhatItWaitsFor(bool isTask)
    {
        var isCleanedUp = false;
        IEnumerator Steps()
        {
            try
            {
                yield return isTask
                    ? Wait.For(Task.FromException(new IOException("The line is cut.")))
                    : Wait.Until(static () => throw new IOException("The line is cut."));
            }
            finally
            {
                isCleanedUp = true;
            }
        }

        var sequence = new SceneObject("caller").Add<Stubborn>().StartSequence(Steps());
        Step(5);
        Assert.Single(m_faults);
        Assert.Equal((true, false), (isCleanedUp, sequence.IsRunning));
    }

    [Fact]
    public void AMovementThatItsLastStepStoppedHasNoSequel()
    {
        var sequels = 0;
        var coin = new SceneObject("coin");
        Stage.Motions.Play(coin, 0, _ => coin.DestroyNow()).Then(() => sequels++);
        Motion? fall = null;
        fall = Stage.Motions.Play(new SceneObject("crumb"), 0, _ => fall!.Stop()).Then(() => sequels++);
        Step(2);
        Assert.Equal(0, sequels);
    }

    [Fact]
    public void WhoStumblesOverTimeAwayKeepsNobodyElseFromHearingOfIt()
    {
        var away = 0.0;
        Stage.TimeAway += static _ => throw new IOException("The disk is full.");
        Stage.TimeAway += seconds => away = seconds;
        Step(seconds: 60);
        Assert.Equal((60, 1), (away, m_faults.Count));
    }

    private sealed class Stubborn : Component
    {
        public Action? Leaving { get; set; }

        public Action? Ended { get; set; }

        public int Ends { get; private set; }

        public int Purrs { get; private set; }

        public IEnumerator Purr()
        {
            for (; ; Purrs++)
                yield return null;
        }

        protected override void OnDisable() => Leaving?.Invoke();

        protected override void OnDestroy()
        {
            Ends++;
            Ended?.Invoke();
        }
    }
}
