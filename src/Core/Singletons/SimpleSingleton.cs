namespace CrumbClub.Core;

/// <summary>A plain object that exists once, made when first asked for.</summary>
public abstract class SimpleSingleton<T> : IDisposable where T : SimpleSingleton<T>, new()
{
    private static T? s_instance;

    protected SimpleSingleton()
    {
        if (s_instance != null)
            throw new InvalidOperationException($"Singleton {typeof(T).FullName} already exist! Are you trying to instantiate it manually?");
    }

    public static T Instance => s_instance ??= new T();

    public static bool Exists => s_instance != null;

    /// <summary>Disposes of the instance, if there is one; the next request makes a new one.</summary>
    public static void Destroy()
    {
        s_instance?.Dispose();
        s_instance = null;
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);
}
