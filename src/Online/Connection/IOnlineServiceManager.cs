namespace CrumbClub.Online;

/// <summary>Holds the services of the client.</summary>
public interface IOnlineServiceManager
{
    /// <summary>The first service of this kind, or null.</summary>
    T? GetService<T>()
        where T : class;

    void AddService<T>(T service)
        where T : OnlineService;
}
