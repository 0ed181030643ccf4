using System.Runtime.CompilerServices;

namespace CrumbClub.Game.Shell;

/// <summary>Makes an empty record; one whose constructor wants every member is made without calling it.</summary>
internal static class RecordFactory<T> where T : class
{
    private static readonly bool s_hasConstructor = typeof(T).GetConstructor(Type.EmptyTypes) != null;

    public static T Create()
        => s_hasConstructor ? Activator.CreateInstance<T>() : (T)RuntimeHelpers.GetUninitializedObject(typeof(T));
}
