/*
 * Checks requests from signing to verdict: what is sent, how an answer is judged, who hears of its
 * extra content, and when a request is repeated, refused or timed out. Most tests take a manager
 * from Manager(), which sends through the fake service and gets its timers from m_time, so a
 * timeout comes when the test rings it. Judge replaces the error handler where retries matter, and
 * PlainManager stands for a server with other rules. Service records the requests, which the tests
 * then compare with signatures they work out themselves.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Online.Tests;

public sealed class RequestTests : OnlineTest
{
    /// <summary>
    /// Shared with the managers that Manager() makes, so a test can read the timeout they asked for
    /// and let it run out.
    /// </summary>
    private readonly SteppedTime m_time = new();

    private static byte[] Key => RequestSignature.DeriveKey(Secret);

    [Fact]
    public async Task ARequestIsSignedAsTheServiceChecksIt()
    {
        var manager = Manager();
        var request = new Request("/time", DunvelRequestOptions.None);
        request.SetArgument("name", "Käthe \"K\"");
        await Run(manager.PostAsync(request));
        await Run(manager.PostAsync(request));

        var (first, second) = (Service.Requests[0], Service.Requests[1]);
        var hash = first.Headers["rhash"];
        Assert.Equal(Address + "/time", first.Address.OriginalString);
        Assert.Equal("application/json", first.Headers["content-type"]);
        Assert.StartsWith("{\"msg\":{\"name\":\"Käthe \\\"K\\\"\",\"app_version\":", first.Body);
        Assert.EndsWith($",\"key\":\"crumbs\",\"hash\":\"{hash}\"}}", first.Body);
        // Cuts the message out of the body just as it was sent. The signature covers these very
        // bytes, so text serialised anew could differ in order or escapes and fail the check.
        var message = first.Body["{\"msg\":".Length..first.Body.IndexOf(",\"key\":", StringComparison.Ordinal)];
        Assert.True(RequestSignature.IsSignedBy(Key, Encoding.UTF8.GetBytes(message), hash));
        Assert.Contains($"\"nonce\":\"{first.Headers["nonce"]}\"}}", message);
        Assert.Equal(64, first.Headers["nonce"].Length);

        // Sending the same request again keeps its sequence id, but takes a new nonce. The nonce
        // is part of the message, so the signature changes with it.
        Assert.Equal(first.Headers["sequence-id"], second.Headers["sequence-id"]);
        Assert.NotEqual(first.Headers["nonce"], second.Headers["nonce"]);
        Assert.NotEqual(hash, second.Headers["rhash"]);
        Assert.False(first.Headers.ContainsKey("accept-language"));
    }

    [Fact]
    public async Task ABareRequestSignsNothingAndAQuerySignsItsAddress()
    {
        var manager = Manager();
        var bare = new Request("/event/v1/between", DunvelRequestOptions.NoVerification);
        bare.SetArgument("end_time", 5L);
        await Run(manager.PostAsync(bare));
        // Without verification the arguments are the whole body, with no message, key or hash
        // around them. The header still carries a signature, but one over no bytes.
        Assert.Equal("{\"end_time\":5}", Service.Last.Body);
        Assert.Equal(RequestSignature.Sign(Key, []), Service.Last.Headers["rhash"]);

        var query = new Request("/find", DunvelRequestOptions.None);
        query.SetArgument("a", 1);
        query.SetArgument("b", "x");
        await Run(manager.SendRequestAsync(ARequestManager<Error>.HttpMethod.GET, query));
        Assert.Equal(Address + "/find?a=1&b=x", Service.Last.Address.OriginalString);
        // A query has no body to sign. Its path and arguments are signed instead, followed
        // directly by the nonce and without the scheme and host.
        var signed = Encoding.UTF8.GetBytes("/find?a=1&b=x" + Service.Last.Headers["nonce"]);
        Assert.Equal(RequestSignature.Sign(Key, signed), Service.Last.Headers["rhash"]);
    }

    /// <summary>
    /// The body decides, not the HTTP status: a 500 with a readable error fails, and a 500 with
    /// HTML passes. The code must be a number: 1100.0 is read as 1100, one too large for an int
    /// becomes 1000, and the text "1001" makes no error at all. Broken escapes pass, but JSON that
    /// stops halfway is taken for a broken transfer.
    /// </summary>
    [Theory]
    [InlineData(500, """{"error":{"code":1001,"message":"x"}}""", false, ResponseErrorType.ResponseError, 1001)]
    [InlineData(200, """{"error":{"code":1100.0,"message":"x"}}""", false, ResponseErrorType.ResponseError, 1100)]
    [InlineData(200, """{"error":{"code":99999999999,"message":"x"}}""", false, ResponseErrorType.ResponseError, 1000)]
    [InlineData(200, """{"error":{"code":"1001","message":"x"}}""", true, ResponseErrorType.NoError, 0)]
    [InlineData(500, "<html>Bad gateway</html>", true, ResponseErrorType.NoError, 0)]
    [InlineData(503, "", true, ResponseErrorType.NoError, 0)]
    [InlineData(200, """{"text":"\uZZZZ"}""", true, ResponseErrorType.NoError, 0)]
    [InlineData(200, """{"text":"\ud83d!"}""", true, ResponseErrorType.NoError, 0)]
    [InlineData(200, """{"app":[{"guid":"a"}],"user":[{"guid":"}""", false, ResponseErrorType.NetworkError, 0)]
    public async Task AnswersAreJudgedByWhatTheySay(
        int httpCode, string body, bool isSuccessful, ResponseErrorType type, int code)
    {
        Service.Answer("/any", body, (HttpStatusCode)httpCode);
        var response = await Run(Manager().PostAsync(new Request("/any", DunvelRequestOptions.None)));

        Assert.Equal(isSuccessful, response!.IsSuccessful);
        Assert.Equal((type, (Error)code, httpCode), (response.Status!.ErrorType, response.Status.ResponseErrorCode, response.Status.HttpStatusCode));
    }

    [Fact]
    public async Task OtherServersMayAnswerWithAnything()
    {
        var manager = new PlainManager(Service);
        byte[] picture = [137, 80, 78, 71];
        // A ByteArrayContent has no content type of its own, so this is the type reported when a
        // server names none.
        var picked = await Ask(new ByteArrayContent(picture));
        Assert.Equal((true, "application/octet-stream"), (picked.IsSuccessful, picked.MimeType));
        Assert.Equal(picture, picked.ResponseData);

        // Here the number stands under "error" instead of "code", and is understood as well.
        var refused = await Ask(new StringContent("""{"error":{"error":1100,"message":"m"}}""", new MediaTypeHeaderValue("application/json")));
        Assert.Equal((false, "application/json"), (refused.IsSuccessful, refused.MimeType));
        Assert.Equal((Error.InvalidSession, "m"), (refused.Status!.ResponseErrorCode, refused.Status.Description));

        async Task<IResponse<Error>> Ask(HttpContent answer)
        {
            Service.Answer("/any", () => Task.FromResult(new HttpResponseMessage { Content = answer }));
            return (await Run(manager.PostAsync(new Request("/any", Request.Options.None))))!;
        }
    }

    [Fact]
    public async Task WhatAnAnswerCarriesBesidesGoesToWhoeverAskedFirst()
    {
        var heard = new List<string>();
        var dispatcher = MessageDispatcher.Instance;
        // "news" gets its handler first but is heard last, because the order within the answer
        // counts.
        dispatcher.AddMessageHandler("news", (Dictionary<string, object?> news) => heard.Add($"news {news.Count}"));
        dispatcher.AddMessageObjectHandler("news", _ => heard.Add("late"));
        dispatcher.AddMessageHandler("letters", (List<object?> letters) => heard.Add($"letters {letters.Count}"));
        dispatcher.AddMessageObjectHandler("time", time => heard.Add($"time {time}"));
        var manager = Manager();
        foreach (var answer in new[]
        {
            """{"time":5,"letters":[1,2],"other":1,"news":{"a":1}}""",
            """{"news":[1],"letters":{"a":1},"time":null}""",
        })
        {
            Service.Answer("/any", answer);
            await Run(manager.PostAsync(new Request("/any", DunvelRequestOptions.None)));
        }

        Assert.Equal(["time 5", "letters 2", "news 1"], heard);
    }

    [Fact]
    public async Task WithoutAnAnswerARequestCountsAsTimedOut()
    {
        var manager = Manager();
        Service.Fail("/gone");
        var gone = await Run(manager.PostAsync(new Request("/gone", DunvelRequestOptions.None)));
        Assert.Equal((ResponseErrorType.Timeout, "SERVER_TIME_OUT"), (gone!.Status!.ErrorType, gone.Status.Description));

        Service.Hold("/slow");
        var slow = manager.PostAsync(new Request("/slow", DunvelRequestOptions.None));
        // The request has asked for its timer by the time PostAsync returns, so Ring has something
        // to call.
        Assert.Equal(TimeSpan.FromSeconds(15), m_time.Due);
        Assert.False(slow.IsCompleted);
        m_time.Ring();
        Assert.Equal(ResponseErrorType.Timeout, (await Run(slow))!.Status!.ErrorType);
    }

    [Fact]
    public async Task ARequestThatMustRunAloneIsRefusedOnlyWhileItsLikeRuns()
    {
        var manager = Manager();
        var first = Service.Hold("/handshake");
        var pending = manager.PostAsync(Alone());
        // The refused request gives null at once and never reaches the service, which still has a
        // single request on record.
        Assert.Null(await Run(manager.PostAsync(Alone())));
        Assert.Single(Service.Requests);

        first.SetResult(FakeService.Json("{}"));
        Assert.NotNull(await Run(pending));
        // Nobody is logged in, so this one is cancelled. The call after it shows that it doesn't
        // leave the path occupied.
        await Assert.ThrowsAsync<OperationCanceledException>(
            () => manager.PostAsync(Alone(DunvelRequestOptions.RequireAuth)));
        Service.Answer("/handshake", "{}");
        Assert.NotNull(await Run(manager.PostAsync(Alone())));

        static Request Alone(Request.Options more = 0) => new("/handshake", DunvelRequestOptions.OneAtATime | more);
    }

    [Fact]
    public async Task EachFurtherAttemptMayTakeLonger()
    {
        var judge = new Judge(retries: 12);
        var manager = new DunvelRequestManager(Address, "crumbs", Secret, judge, Service) { RequestTimeout = 15 };
        Assert.True((await Run(manager.PostAsync(new Request("/any", DunvelRequestOptions.None))))!.IsSuccessful);
        // Attempt n, counted from 0, gets 15 * (1 + n / 2) seconds with halves rounded up and 90
        // as the limit. So n = 1 gives 22.5, hence 23, and n = 11 would give 97.5 but stays at 90.
        // Twelve retries make thirteen attempts.
        Assert.Equal([15, 23, 30, 38, 45, 53, 60, 68, 75, 83, 90, 90, 90], judge.Timeouts);
    }

    [Fact]
    public async Task AnOldVersionHearsOfItOnce()
    {
        var alerts = new Alerts();
        var former = AlertView.CreatePlatform;
        // The factory is static, so it has to be put back in the finally block, or later tests
        // would get these alerts too.
        AlertView.CreatePlatform = () => alerts;
        try
        {
            Open();
            Service.Answer("/any", """{"error":{"code":1150,"message":"m"}}""");
            var manager = Manager();
            // Three answers tell of the old version, but a single alert appears. The callers get a
            // failed response without a status, so code that reads Status must expect null here.
            var responses = await Run(Task.WhenAll(
                Enumerable.Range(0, 3).Select(_ => manager.PostAsync(new Request("/any", DunvelRequestOptions.None)))));
            Assert.All(responses, response => Assert.Equal((false, null), (response!.IsSuccessful, response.Status)));
            Assert.Equal(["APP MUST SET"], alerts.Shown);
        }
        finally
        {
            AlertView.CreatePlatform = former;
        }
    }

    /// <summary>
    /// Values are masked at any depth, whatever the case of the key, and even if they are numbers.
    /// The keys stay readable.
    /// </summary>
    [Fact]
    public void LogsShowNoCredentials() => Assert.Equal(
        """{"id":7,"token":"***","list":[{"Token":"***"}],"session_id":"***"}""",
        Credentials.ToMaskedText(Json.Tree("""{"id":7,"token":"a","list":[{"Token":12}],"session_id":"s"}""")));

    private DunvelRequestManager Manager()
    {
        // The handler is added only if there is none, so a test may call this more than once.
        if (!ForceUpgradeHandler.Exists)
            new SceneObject("Upgrade").Add<ForceUpgradeHandler>();
        return new DunvelRequestManager(Address, "crumbs", Secret, new DunvelRequestErrorHandler(), Service, m_time)
        {
            RequestTimeout = 15,
        };
    }

    /// <summary>
    /// With no retries the judge says Continue to the first answer, so the test sees just what the
    /// base class makes of it.
    /// </summary>
    private sealed class PlainManager(HttpMessageHandler transport)
        : ARequestManager<Error>(Address, Secret, new Judge(retries: 0), new ResponseHandlerRegistry<Error>(), transport);

    /// <summary>
    /// Asks for a retry until it has been called more than the given number of times, and notes the
    /// timeout of each attempt. Successful answers pass through here too, which is how a request
    /// can be repeated without failing.
    /// </summary>
    private sealed class Judge(int retries) : IRequestErrorHandler<Error>
    {
        public List<int> Timeouts { get; } = [];

        public Task<ErrorResponses> HandleRequestErrorsAsync(Request request, IResponse<Error> response)
        {
            Timeouts.Add(request.PlatformWebRequest!.Timeout);
            return Task.FromResult(Timeouts.Count > retries ? ErrorResponses.Continue : ErrorResponses.Retry);
        }
    }

    /// <summary>Time that only passes when the test says so.</summary>
    private sealed class SteppedTime : TimeProvider
    {
        private Action? m_ring;

        public TimeSpan Due { get; private set; }

        /// <summary>
        /// Calls back for the timer created last, and needs one to exist.
        /// </summary>
        public void Ring() => m_ring!();

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            Due = dueTime;
            m_ring = () => callback(state);
            return new Timer();
        }

        private sealed class Timer : ITimer
        {
            /// <summary>
            /// Accepts a change without acting on it, so Due keeps the value from the timer's
            /// creation.
            /// </summary>
            public bool Change(TimeSpan dueTime, TimeSpan period) => true;

            public void Dispose()
            {
            }

            public ValueTask DisposeAsync() => default;
        }
    }

    private sealed class Alerts : IAlertViewPlatform
    {
        public List<string> Shown { get; } = [];

        /// <summary>
        /// The callback is dropped, so no button is ever pressed.
        /// </summary>
        public void Initialise(Action<int> respond)
        {
        }

        public void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways) =>
            Shown.Add(title);

        /// <summary>
        /// Stays true after the first alert, since Hide does nothing.
        /// </summary>
        public bool IsVisible() => Shown.Count > 0;

        public void Hide()
        {
        }
    }
}
