using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Short cuts for lists whose order doesn't matter.</summary>
public static class UtilList
{
    /// <summary>Removes the item and puts the last one in its place.</summary>
    public static bool TryFastErase<T>(IList<T> list, T item)
    {
        var index = list.IndexOf(item);
        if (index < 0)
            return false;
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
        return true;
    }

    /// <summary>Draws the first n places at random from the whole list; the rest ends up in any order.</summary>
    public static void ShuffleForN<T>(IList<T> list, int n)
    {
        for (var i = 0; i < Math.Min(n, list.Count); i++)
        {
            var other = Stage.Current.Random.Next(i, list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
