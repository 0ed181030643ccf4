using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(CrumbClub.Browser.CodeChanges))]

namespace CrumbClub.Browser;

/// <summary>Hears from `dotnet watch` that the running code was exchanged.</summary>
internal static class CodeChanges
{
    private static volatile bool s_isNew;

    /// <summary>True once after each change.</summary>
    public static bool Take()
    {
        if (!s_isNew)
            return false;
        s_isNew = false;
        return true;
    }

    /// <summary>Called by name, on a thread of the watcher.</summary>
    public static void UpdateApplication(Type[]? types) => s_isNew = true;
}
