using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Keeps the screen from going dark while at least one is open.</summary>
public sealed class SleepSupressionScope : IDisposable
{
    private static int s_supressionCount;
    private static bool s_stayedAwake;

    public SleepSupressionScope() => Push();

    public static void Push()
    {
        if (s_supressionCount == 0)
        {
            Log.Info(LogID.PLATFORM, "Suppressing sleep timeout");
            s_stayedAwake = Stage.Current.Window is { StaysAwake: true };
            SetAwake(true);
        }
        s_supressionCount++;
        Log.Verbose(LogID.PLATFORM, "SleepSupressionScope.Push = {0}", s_supressionCount);
    }

    public static void Pop()
    {
        s_supressionCount--;
        if (s_supressionCount == 0)
        {
            Log.Info(LogID.PLATFORM, "Restoring sleep timeout");
            SetAwake(s_stayedAwake);
        }
        Log.Verbose(LogID.PLATFORM, "SleepSupressionScope.Pop = {0}", s_supressionCount);
        if (s_supressionCount < 0)
        {
            Log.Error(LogID.PLATFORM, "Sleep Suppression is < 0! {0}", s_supressionCount);
            s_supressionCount = 0;
        }
    }

    public void Dispose() => Pop();

    private static void SetAwake(bool staysAwake)
    {
        if (Stage.Current.Window is { } window)
            window.StaysAwake = staysAwake;
    }
}
