/*
 * Asks or sets the modified state of the values directly inside a container; a nested KVSList
 * passes it on further, because its own IsModified calls these methods again.
 */
namespace CrumbClub.SaveStore;

/// <summary>What dictionaries and lists share to handle the values inside them.</summary>
internal static class KVSNesting
{
    public static bool IsAnyModified(IEnumerable<IKVSValue?> values)
    {
        foreach (var value in values)
        {
            // Nulls and values without change tracking don't match and count as unmodified.
            if (value is IKVSTrackModifications { IsModified: true })
                return true;
        }

        return false;
    }

    public static void MarkAll(IEnumerable<IKVSValue?> values, bool isModified)
    {
        foreach (var value in values)
        {
            if (value is IKVSTrackModifications container)
                container.IsModified = isModified;
        }
    }

    public static T Expect<T>(IKVSValue found) where T : class
        => found as T ?? throw new KVSTypeException(typeof(T), found.GetType());
}
