using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class AsyncOperationTests : StageTest
{
    [Fact]
    public void Sequences_wait_for_completion_and_data()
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
    public void A_sequence_can_be_stopped_and_let_go_with_what_it_waits_for()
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
