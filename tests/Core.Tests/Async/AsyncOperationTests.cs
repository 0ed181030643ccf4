using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class AsyncOperationTests : StageTest
{
    [Fact]
    public void SequencesWaitForCompletionAndData()
    {
        var download = new AsyncEnumerator<string>();
        var heard = "";
        new SceneObject("waiter").Add<Waiter>().StartSequence(Read());
        Step();
        download.SetEnumerator(TwoFrames());
        for (var i = 0; i < 5; i++)
            Step();
        Assert.Equal("", heard);
        download.CompleteWithData("cats");
        Step();
        Step();
        Assert.Equal("cats", heard);

        IEnumerator Read()
        {
            yield return download;
            heard = download.Data!;
        }
    }

    [Fact]
    public void ASequenceCanBeStoppedAndLetGoWithWhatItWaitsFor()
    {
        var owner = new SceneObject("owner").Add<Waiter>();
        var ended = false;
        var routine = owner.StartDisposableRoutine(Endless());
        owner.StopAndDisposeRoutine(routine);
        Assert.True(ended);
        Assert.Null(routine.Routine);

        IEnumerator Endless()
        {
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                ended = true;
            }
        }
    }

    private static IEnumerator TwoFrames()
    {
        yield return null;
        yield return null;
    }

    private sealed class Waiter : Component;
}
