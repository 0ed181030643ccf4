namespace CrumbClub.Online;

/// <summary>Registers the consumers of certain errors.</summary>
public interface IErrorRegistry<T>
    where T : struct, Enum
{
    void RegisterError(Dictionary<T, IErrorConsumer<T>> map);
}
