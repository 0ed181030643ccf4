namespace CrumbClub.Online;

/// <summary>Deals with one kind of error wherever it turns up.</summary>
public interface IErrorConsumer<T>
    where T : struct, Enum
{
    Task<ErrorResponses> ConsumeAsync(T errorCode);
}
