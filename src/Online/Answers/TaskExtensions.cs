using CrumbClub.Core;

namespace CrumbClub.Online;

internal static class TaskExtensions
{
    /// <summary>Runs a task without awaiting it. Its exceptions are logged.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (Exception exception)
        {
            Log.Warning(LogID.DUNVEL, "{0}", exception);
        }
    }
}
