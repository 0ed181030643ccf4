namespace CrumbClub.Online;

/// <summary>Reads every answer as the service's JSON, whatever its content type.</summary>
public sealed class DunvelResponseHandlerRegistry : ResponseHandlerRegistry<Error>
{
    public override void RegisterDefaultResponseHandlers() =>
        RegisterResponseHandler("application/json", static handler => new DunvelJsonResponse(handler));

    protected override IResponse<Error> CreateFallbackHandler(IRequestErrorHandler<Error>? errorHandler) =>
        new DunvelJsonResponse(errorHandler);
}
