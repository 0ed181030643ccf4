namespace CrumbClub.Core;

/// <summary>Gets things ready while the main thread has something else to do.</summary>
public static class Ahead
{
    /// <summary>Has another thread make something. Whoever asks for it too early waits.</summary>
    public static Lazy<T> Make<T>(Func<T> make)
    {
        var made = new Lazy<T>(make);
        _ = Task.Run(() => made.Value);
        return made;
    }
}
