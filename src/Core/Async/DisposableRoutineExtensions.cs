using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Starts and ends <see cref="DisposableRoutine"/>s on components.</summary>
public static class DisposableRoutineExtensions
{
    public static DisposableRoutine StartDisposableRoutine(this Component target, IEnumerator routine) =>
        new(target.StartSequence(routine), routine);

    /// <summary>Stops the sequence, then disposes of it.</summary>
    public static void StopAndDisposeRoutine(this Component? target, DisposableRoutine? routine)
    {
        if (target != null)
            routine?.Routine?.Stop();
        routine?.Dispose();
    }

    /// <summary>Disposes of a sequence without stopping it.</summary>
    public static void DisposeRoutine(this Component? target, DisposableRoutine? routine) => routine?.Dispose();
}
