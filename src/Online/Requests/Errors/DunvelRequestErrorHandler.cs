/*
 * Takes its consumers from DunvelErrorRegistry and answers a network failure with Continue, after
 * a yield that keeps the task from completing synchronously.
 */
namespace CrumbClub.Online;

/// <summary>Leaves failures of the network to the callers.</summary>
public sealed class DunvelRequestErrorHandler : ARequestErrorHandler<Error>
{
    protected override void RegisterErrorHandlers() => RegisterErrorHandlers<DunvelErrorRegistry>();

    protected override async Task<ErrorResponses> ShowNetworkErrorAsync(Request request, IResponse<Error> response)
    {
        await Task.Yield();
        return ErrorResponses.Continue;
    }
}
