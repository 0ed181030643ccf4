using System.Text.Json;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Events;

/// <summary>
/// What was done on the last days. A calendar that was wrong, or that somebody sets, brings them again, and they are as the
/// player left them.
/// </summary>
internal sealed class DayBook<T>(string key) where T : class, ISavedDay
{
    private const int c_days = 7;

    /// <summary>Notes the day that ends, and gives what is known of the one that begins.</summary>
    public T? Turn(T? ended, LimitedTimeEventSheduleDefinition day)
    {
        if (ended is null || DaySchedule.Covers(day, ended.ID, ended.StartTimeSeconds))
            return ended;
        var pages = DefaultSave.Instance.GetList(key, createIfDoesntExist: true)!;
        Take(pages, ended.StartTimeSeconds);
        pages.AddString(DefinitionJson.Write(ended));
        // From now on the profile has it.
        var begun = Take(pages, day.StartTimeEpoch);
        if (pages.Count > c_days)
            pages.RemoveAt(0);
        return begun;
    }

    private static T? Take(KVSList pages, double start)
    {
        for (var i = 0; i < pages.Count; i++)
        {
            if (Read(pages.GetString(i)) is not { } page || page.StartTimeSeconds != start)
                continue;
            pages.RemoveAt(i);
            return page;
        }
        return null;
    }

    /// <summary>A newer game may have written it in its own way. Such a page is no reason to stay on yesterday.</summary>
    private static T? Read(string? page)
    {
        try
        {
            return page is null ? null : DefinitionJson.Read<T>(page);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
