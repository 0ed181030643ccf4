using System.Text.Json;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Events;

/// <summary>
/// Keeps the saves of the last days. If the device's clock is set back, a day continues as the player left it, and none
/// of its rewards can be earned twice.
/// </summary>
internal sealed class DayBook<T>(string key) where T : class, ISavedDay
{
    private const int c_days = 7;

    /// <summary>Stores the day that ends, and returns the save of the day that begins, if there is one.</summary>
    public T? Turn(T? ended, LimitedTimeEventSheduleDefinition day)
    {
        if (ended is null || DaySchedule.Covers(day, ended.ID, ended.StartTimeSeconds))
            return ended;
        var pages = DefaultSave.Instance.GetList(key, createIfDoesntExist: true)!;
        Take(pages, ended.StartTimeSeconds);
        pages.AddString(DefinitionJson.Write(ended));
        // Removed from the list, since the profile saves the current day.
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

    /// <summary>Null for a page that can't be read, perhaps from a newer version: an exception would block the change of day.</summary>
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
