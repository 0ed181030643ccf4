namespace CrumbClub.Online;

public sealed class DunvelErrorRegistry : IErrorRegistry<Error>
{
    public void RegisterError(Dictionary<Error, IErrorConsumer<Error>> map) =>
        map.Add(Error.OldAppVersion, ForceUpgradeHandler.Instance);
}
