using System.Net;
using System.Text;
using CrumbClub.Core;

namespace CrumbClub.Online.Tests;

/// <summary>Answers requests at once with what a test has set for their path, and remembers them.</summary>
internal sealed class FakeService : HttpMessageHandler
{
    private readonly Dictionary<string, Func<Task<HttpResponseMessage>>> m_answers = [];

    public List<Received> Requests { get; } = [];

    /// <summary>The paths asked for since this was last read.</summary>
    public string[] NewPaths
    {
        get
        {
            var paths = Requests.Skip(PathsRead).Select(request => request.Path).ToArray();
            PathsRead = Requests.Count;
            return paths;
        }
    }

    public Received Last => Requests[^1];

    private int PathsRead { get; set; }

    public void Answer(string path, string json, HttpStatusCode code = HttpStatusCode.OK) =>
        Answer(path, () => Task.FromResult(Json(json, code)));

    public void Answer(string path, Func<Task<HttpResponseMessage>> answer) => m_answers[path] = answer;

    /// <summary>Leaves the next request to the path waiting for what the test gives later.</summary>
    public TaskCompletionSource<HttpResponseMessage> Hold(string path)
    {
        var later = new TaskCompletionSource<HttpResponseMessage>();
        Answer(path, () => later.Task);
        return later;
    }

    public void Fail(string path) => Answer(path, () => throw new HttpRequestException("Nobody there."));

    public static HttpResponseMessage Json(string json, HttpStatusCode code = HttpStatusCode.OK) =>
        new(code) { Content = new StringContent(json, Encoding.UTF8, "application/json") };

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancellationToken);
        Requests.Add(new Received(
            request.RequestUri!,
            request.Headers.Concat(request.Content?.Headers ?? Enumerable.Empty<KeyValuePair<string, IEnumerable<string>>>())
                .ToDictionary(header => header.Key.ToLowerInvariant(), header => string.Join(",", header.Value)),
            body));
        return m_answers.TryGetValue(request.RequestUri!.AbsolutePath, out var answer)
            ? await answer().WaitAsync(cancellationToken)
            : Json("{}");
    }

    internal sealed record Received(Uri Address, Dictionary<string, string> Headers, string Body)
    {
        public string Path => Address.AbsolutePath;

        public Dictionary<string, object?> Tree => (Dictionary<string, object?>)JSON.Deserialise(Body)!;

        /// <summary>The caller's own arguments as JSON, without what every request carries.</summary>
        public string Arguments
        {
            get
            {
                var message = (Dictionary<string, object?>)Tree["msg"]!;
                foreach (var key in new[] { "session_id", "app_version", "nonce" })
                    message.Remove(key);
                return JSON.Serialise(message);
            }
        }
    }
}
