namespace CrumbClub.Online;

/// <summary>Knows who deals with which errors.</summary>
public interface IErrorRegistry<T>
    where T : struct, Enum
{
    void RegisterError(Dictionary<T, IErrorConsumer<T>> map);
}
