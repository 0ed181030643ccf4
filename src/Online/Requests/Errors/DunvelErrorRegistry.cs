/*
 * Ties three error codes to their consumers; Add throws if the map already holds one of them.
 */
namespace CrumbClub.Online;

public sealed class DunvelErrorRegistry : IErrorRegistry<Error>
{
    public void RegisterError(Dictionary<Error, IErrorConsumer<Error>> map)
    {
        map.Add(Error.OldAppVersion, ForceUpgradeHandler.Instance);
        map.Add(Error.InvalidSession, new LostSession());
        map.Add(Error.ExpiredSession, new LostSession());
    }
}
