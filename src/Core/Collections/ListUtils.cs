using System.Runtime.InteropServices;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Extension methods for lists. "Fast" removals don't keep the order.</summary>
public static partial class ListUtils
{
    public static bool Empty<T>(this ICollection<T> list) => list.Count == 0;

    public static bool EmptyOrNull<T>(this ICollection<T>? list) => list is null || list.Count == 0;

    public static void Add<T>(this List<T> list, T item, int count)
    {
        for (; count > 0; count--)
            list.Add(item);
    }

    public static void AddIfNotExist<T>(this List<T> list, T item)
    {
        if (!list.Contains(item))
            list.Add(item);
    }

    /// <summary>The first element, or default when there is none.</summary>
    public static T? First<T>(List<T> list) => list.Count > 0 ? list[0] : default;

    /// <summary>The element so many places before the last, or default when the list is too short.</summary>
    public static T? Last<T>(List<T> list, int countBack = 0) => countBack < list.Count ? list[^(countBack + 1)] : default;

    public static T PopLast<T>(this List<T> list)
    {
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    /// <summary>A random element, or default when there is none. The random source is the stage's unless one is given.</summary>
    public static T? RandomItem<T>(this List<T> list, Random? random = null) =>
        list.Count > 0 ? list[(random ?? Stage.Current.Random).Next(list.Count)] : default;

    /// <summary>A random element from <paramref name="startIndex"/> on, or default when there is none.</summary>
    public static T? RandomItem<T>(this T[] list, int startIndex, Random? random = null) =>
        startIndex < list.Length ? list[(random ?? Stage.Current.Random).Next(startIndex, list.Length)] : default;

    public static void Shuffle<T>(this List<T> list, Random? random = null)
    {
        if (list.Count > 1)
            (random ?? Stage.Current.Random).Shuffle(CollectionsMarshal.AsSpan(list));
    }

    /// <summary>Removes by moving the last element into the gap.</summary>
    public static void FastEraseAt<T>(this List<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }

    /// <summary>Removes the first equal element, if there is one, by moving the last into the gap.</summary>
    public static void FastErase<T>(this List<T> list, T item)
    {
        var index = list.IndexOf(item);
        if (index >= 0)
            list.FastEraseAt(index);
    }

    /// <summary>Removes every match in one pass from the back.</summary>
    public static void FastRemoveAll<T>(this List<T> list, Predicate<T> match)
    {
        using var pass = new FastRemoveScope<T>(list);
        while (pass.GetNext(out var item))
            if (match(item))
                pass.RemoveCurrent();
    }

    /// <summary>Removes what the other list contains; the rest stays in order.</summary>
    public static void Exclude<T>(this List<T> list, List<T> exclusionList) => list.RemoveAll(exclusionList.Contains);

    /// <inheritdoc cref="Exclude"/>
    public static void FastExclude<T>(this List<T> list, List<T> exclusionList)
    {
        for (var i = 0; i < list.Count;)
        {
            if (exclusionList.Contains(list[i]))
                list.FastEraseAt(i);
            else
                i++;
        }
    }

    /// <summary>Sorts in place; elements that compare equal keep their order.</summary>
    public static void InsertionSort<T>(this List<T> list, Comparison<T> comparison)
    {
        for (var i = 1; i < list.Count; i++)
        {
            var item = list[i];
            var place = i;
            for (; place > 0 && comparison(list[place - 1], item) > 0; place--)
                list[place] = list[place - 1];
            list[place] = item;
        }
    }

    /// <summary>Cuts the end off, or appends new elements.</summary>
    public static void Resize<T>(this List<T> list, int targetSize)
        where T : new()
    {
        if (list.Count > targetSize)
            list.RemoveRange(targetSize, list.Count - targetSize);
        while (list.Count < targetSize)
            list.Add(new T());
    }

    /// <summary>Sets the count without touching an element; whoever grows a list must fill it.</summary>
    public static void FastResize<T>(this List<T> list, int size) => CollectionsMarshal.SetCount(list, size);

    public static T?[] CastDownToArray<T, U>(this List<U> list)
    {
        var array = new T?[list.Count];
        for (var i = 0; i < array.Length; i++)
            array[i] = (T?)(object?)list[i];
        return array;
    }

    /// <summary>Switches every object that still exists on or off.</summary>
    public static void SetActive(this List<SceneObject?> list, bool active)
    {
        foreach (var item in list)
            if (item != null)
                item.SetActive(active);
    }

    /// <inheritdoc cref="SetActive(List{SceneObject}, bool)"/>
    public static void SetActive<T>(this List<T> list, bool active)
        where T : Component?
    {
        foreach (var item in list)
            if (item != null)
                item.Object.SetActive(active);
    }
}
