/*
 * Builds the headers and JSON body of each request. CreateRequestBody adds the session if
 * required, then either returns the bare arguments or adds version and nonce, hashes the arguments
 * and wraps them together with the app key and the hash. The hash is taken over the JSON of the
 * same dictionary that is sent as "msg", so the arguments must not change between hashing and
 * wrapping.
 */
using System.Security.Cryptography;
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Puts arguments into the service's signed envelope, with the session where it is needed.</summary>
public sealed class DunvelRequestManager(
    string gameServerURL,
    string appKey,
    byte[] appSecret,
    IRequestErrorHandler<Error> errorHandler,
    HttpMessageHandler transport,
    TimeProvider? time = null)
    : ARequestManager<Error>(gameServerURL, appSecret, errorHandler, new DunvelResponseHandlerRegistry(), transport, time)
{
    public const string SESSION_HEADER = "session_id";
    public const string LANGUAGE_ACCEPT_HEADER = "Accept-Language";

    /// <summary>The player's languages; empty sends none.</summary>
    public string LanguageAcceptHeader { get; set; } = "";

    protected override byte[] ControlBytes => RequestSignature.ControlBytes.ToArray();

    /// <summary>
    /// The HMAC key is text, not the mixed bytes themselves: a 16-byte secret becomes 32
    /// hexadecimal digits, used as ASCII.
    /// </summary>
    protected override HMAC GetHasher(byte[] secret, byte[] constant) =>
        new HMACSHA1(RequestSignature.DeriveKey(secret, constant));

    protected override Dictionary<string, string> ConstructRequestHeaders(Request request)
    {
        var headers = base.ConstructRequestHeaders(request);
        if (LanguageAcceptHeader.Length > 0)
            headers[LANGUAGE_ACCEPT_HEADER] = LanguageAcceptHeader;
        return headers;
    }

    protected override byte[] CreateRequestBody(
        Request request, string nonce, byte[] nonceBytes, out byte[] hashBody, out int hashBodySize)
    {
        // Comes before the branch below, so that unsigned bodies carry the session too and signed
        // ones include it in the hash. Without a logged-in user it throws, and no body is made.
        if (request.Flags.HasFlag(DunvelRequestOptions.RequireAuth))
            request.SetArgument(SESSION_HEADER, CurrentSession());
        if (request.Flags.HasFlag(DunvelRequestOptions.NoVerification))
        {
            hashBody = [];
            hashBodySize = 0;
            return ToJson(request.RequestData);
        }

        var version = Parameters.AppVersion;
        request.SetArgument("app_version", version == Parameters.UnknownParamString ? "1.0" : version);
        request.SetArgument("nonce", nonce);
        // Serialised only after the last SetArgument, since an argument added later would be in
        // "msg" but not in the hash.
        hashBody = ToJson(request.RequestData);
        hashBodySize = hashBody.Length;
        return ToJson(new Dictionary<string, object?>
        {
            ["msg"] = request.RequestData,
            ["key"] = appKey,
            ["hash"] = CreateRequestHash(hashBody, hashBodySize),
        });
    }

    // Looked up for each request, since a restarted client has another user service.
    private static string CurrentSession() =>
        CoreObjectManager.ServiceManager?.GetService<UserService>() is { IsCurrentUserAuthenticated: true } users
            ? users.CurrentUser!.SessionID
            : throw new OperationCanceledException("Authorisation required for request but user is not authenticated.");
}
