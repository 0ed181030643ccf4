namespace CrumbClub.Core;

/// <summary>Makes values on background threads before they are needed.</summary>
public static class Ahead
{
    /// <summary>Starts to make a value on another thread. Reading it before it is ready blocks.</summary>
    public static Lazy<T> Make<T>(Func<T> make)
    {
        var made = new Lazy<T>(make);
        _ = Task.Run(() => made.Value);
        return made;
    }
}
