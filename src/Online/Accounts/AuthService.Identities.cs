/*
 * Brings parameter objects and loose Game Centre arguments to the private methods that take an
 * Identity. Token identities pass through the public overloads for a token and a type, Game Centre
 * ones through Identity.OfGameCentre, and loose arguments are first packed into an
 * AppleGameCentreParams. The parameter object itself must not be null, as its fields are read at
 * once; bad fields are logged further on and give null.
 */
namespace CrumbClub.Online;

/// <content>The same operations for other forms of identity.</content>
public sealed partial class AuthService
{
    /// <summary>
    /// The token goes first here but second in the constructor of GuidFacebookParams; both are
    /// strings, so a swap would still compile.
    /// </summary>
    public Task<Account?> Create(GuidFacebookParams reqParams) => Create(reqParams.AuthToken, reqParams.AuthType);

    public Task<Account?> Create(AppleGameCentreParams reqParams) => Create(Identity.OfGameCentre(reqParams));

    /// <summary>
    /// The final null is the platform, which only a login sends.
    /// </summary>
    public Task<Account?> Create(
        string? publicKeyUrl, string? appBundleId, string? playerId, ulong timestamp, string? salt, string? signature) =>
        Create(new AppleGameCentreParams(publicKeyUrl, appBundleId, playerId, timestamp, salt, signature, null));

    public Task<AuthResult?> Login(GuidFacebookParams reqParams) =>
        Login(reqParams.AuthToken, reqParams.AuthType, reqParams.Platform);

    public Task<AuthResult?> Login(AppleGameCentreParams reqParams) =>
        Login(Identity.OfGameCentre(reqParams), reqParams.Platform);

    public Task<AuthResult?> Login(
        string? publicKeyUrl, string? appBundleId, string? playerId, ulong timestamp, string? salt, string? signature, string? platform) =>
        Login(new AppleGameCentreParams(publicKeyUrl, appBundleId, playerId, timestamp, salt, signature, platform));

    /// <summary>The callback is called at the end with whether it succeeded.</summary>
    public async Task<AuthResult?> Upgrade(AppleGameCentreParams reqParams, Action<bool, AuthResult?>? onServiceComplete = null)
    {
        // If the request throws, the callback isn't called; a logged fault or a refusal calls it
        // with false and null.
        var result = await Upgrade(Identity.OfGameCentre(reqParams));
        onServiceComplete?.Invoke(result is not null, result);
        return result;
    }

    public Task<AuthResult?> Upgrade(
        string? publicKeyUrl, string? appBundleId, string? playerId, ulong timestamp, string? salt, string? signature) =>
        Upgrade(new AppleGameCentreParams(publicKeyUrl, appBundleId, playerId, timestamp, salt, signature, null));

    public Task<AttachResult?> Attach(GuidFacebookParams reqParams) => Attach(reqParams.AuthToken, reqParams.AuthType);

    public Task<AttachResult?> Attach(AppleGameCentreParams reqParams) => Attach(Identity.OfGameCentre(reqParams));

    public Task<AttachResult?> Attach(
        string? publicKeyUrl, string? appBundleId, string? playerId, ulong timestamp, string? salt, string? signature) =>
        Attach(new AppleGameCentreParams(publicKeyUrl, appBundleId, playerId, timestamp, salt, signature, null));
}
