using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Signs requests, sends them and hands back their answers.</summary>
public abstract partial class ARequestManager<T>
    where T : struct, Enum
{
    public const int MAX_TIMEOUT_INCREASES = 10;

    private const int c_nonceLength = 32;
    private const string c_fallbackVersion = "1.0";

    private static readonly byte[] s_controlBytes =
        [0x46, 0x3B, 0x6C, 0x38, 0xB1, 0xEA, 0x76, 0x3D, 0x94, 0xC0, 0x73, 0xEF, 0x7E, 0x8A, 0x21, 0xF3];

    private readonly IRequestErrorHandler<T> m_errorHandler;
    private readonly ResponseHandlerRegistry<T> m_responses;
    private readonly HttpMessageInvoker m_transport;
    private readonly TimeProvider m_time;
    private readonly RandomNumberGenerator m_random = RandomNumberGenerator.Create();
    private readonly List<Request> m_inFlight = [];
    private readonly Dictionary<string, string> m_defaultHeaders = new()
    {
        ["content-type"] = "application/json",
        ["game-version"] = string.IsNullOrEmpty(Parameters.AppVersion) ? c_fallbackVersion : Parameters.AppVersion,
    };

    private string m_baseUrl;
    private HMAC m_hasher;

    protected ARequestManager(
        string gameServerURL,
        byte[] appSecret,
        IRequestErrorHandler<T> errorHandler,
        ResponseHandlerRegistry<T> responseHandlerRegistry,
        HttpMessageHandler transport,
        TimeProvider? time = null)
    {
        m_baseUrl = gameServerURL;
        m_errorHandler = errorHandler;
        m_responses = responseHandlerRegistry;
        m_transport = new HttpMessageInvoker(transport, disposeHandler: false);
        m_time = time ?? TimeProvider.System;
        m_hasher = GetHasher(appSecret, ControlBytes);
    }

    public enum HttpMethod
    {
        GET,
        POST,
        PUT,
        PATCH,
        CREATE,
        DELETE,
        HEAD,
    }

    /// <summary>Seconds that a first attempt may take.</summary>
    public float RequestTimeout { get; set; } = 1;

    protected virtual byte[] ControlBytes => s_controlBytes;

    /// <summary>Changes the service's address, and the signing key if a secret is given.</summary>
    public void UpdateServerConfig(string gameServerURL, byte[]? appSecret)
    {
        m_baseUrl = gameServerURL;
        if (appSecret is not null)
            m_hasher = GetHasher(appSecret, ControlBytes);
    }

    public PlatformWebRequest CreatePlatformRequest(HttpMethod method, Request request, int timeoutSeconds)
    {
        var headers = ConstructRequestHeaders(request);
        var nonce = CreateRandomNonce(c_nonceLength);
        headers[RequestSignature.HEADER_NONCE] = nonce;
        var nonceBytes = Encoding.UTF8.GetBytes(nonce);

        var url = m_baseUrl + request.URL;
        byte[]? body = null;
        byte[] hashBody;
        int hashBodySize;
        if (method is HttpMethod.GET or HttpMethod.DELETE or HttpMethod.HEAD)
        {
            if (BuildQueryString(request.RequestData, out var query))
                url += query;
            hashBody = [.. Encoding.UTF8.GetBytes(url[m_baseUrl.Length..]), .. nonceBytes];
            hashBodySize = hashBody.Length;
        }
        else
        {
            body = CreateRequestBody(request, nonce, nonceBytes, out hashBody, out hashBodySize);
        }
        headers[RequestSignature.HEADER_HASH] = CreateRequestHash(hashBody, hashBodySize);

        var webRequest = new PlatformWebRequest(m_transport, m_time, method.ToString(), url)
        {
            Timeout = timeoutSeconds,
            UploadedBytes = body,
        };
        foreach (var (name, value) in headers)
            webRequest.SetRequestHeader(name, value);
        return webRequest;
    }

    public string CreateRequestHash(byte[] hashBody, int size) =>
        Convert.ToHexStringLower(m_hasher.ComputeHash(hashBody, 0, size));

    public string CreateRandomNonce(int len)
    {
        var bytes = new byte[len];
        m_random.GetNonZeroBytes(bytes);
        return Convert.ToHexStringLower(bytes);
    }

    /// <summary>The body, and what of it is signed.</summary>
    protected virtual byte[] CreateRequestBody(
        Request request, string nonce, byte[] nonceBytes, out byte[] hashBody, out int hashBodySize)
    {
        var body = ToJson(request.RequestData);
        hashBody = [.. body, .. nonceBytes];
        hashBodySize = hashBody.Length;
        return body;
    }

    protected virtual Dictionary<string, string> ConstructRequestHeaders(Request request) => new(m_defaultHeaders)
    {
        [RequestSignature.SEQUENCE_ID] = request.SequenceId.ToString(CultureInfo.InvariantCulture),
    };

    protected virtual HMAC GetHasher(byte[] secret, byte[] constant) =>
        new HMACSHA256(RequestSignature.Mix(secret, constant));

    /// <summary>The form in which arguments are both signed and sent: the signature holds for these exact bytes.</summary>
    protected static byte[] ToJson(Dictionary<string, object?> arguments) =>
        JSON.SerialiseToUtf8(arguments, applyFormatting: false, disableCharacterReEncoding: true);

    private static bool BuildQueryString(Dictionary<string, object?> arguments, out string text)
    {
        var pairs = arguments.Select(
            argument => string.Create(CultureInfo.InvariantCulture, $"{argument.Key}={argument.Value}"));
        text = "?" + string.Join('&', pairs);
        return arguments.Count > 0;
    }
}
