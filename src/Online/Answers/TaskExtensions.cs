using CrumbClub.Core;

namespace CrumbClub.Online;

internal static class TaskExtensions
{
    /// <summary>Lets a task run that nobody waits for; what it throws goes to the log.</summary>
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
