using System.Collections.Concurrent;
using System.Net;
using CrumbClub.ClubServer;
using CrumbClub.Engine;
using CrumbClub.Online;

namespace CrumbClub.Play;

/// <summary>A club that lasts as long as the test, behind a line that can fail in all the ways lines do.</summary>
internal sealed class TestClub : DelegatingHandler
{
    private const string c_page = "<html>Bad gateway</html>";

    private readonly LocalClub m_club;
    private TaskCompletionSource m_delay = new();
    private int m_busy;

    public TestClub()
        : this(new ManualClock(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc)))
    {
    }

    private TestClub(ManualClock clock)
        : this(new LocalClub(null, clock)) => Clock = clock;

    private TestClub(LocalClub club) : base(club)
    {
        m_club = club;
        Connection = new ConnectionConfig
        {
            AppKey = ClubOptions.DefaultAppKey,
            AppSecretBytes = new ConnectionConfig.SpecialByteArray { Bytes = club.AppSecret },
            ServerURL = LocalClub.Address,
            Transport = this,
        };
    }

    public enum Line
    {
        Good,
        Gone,
        Slow,
        Cut,
        Rubbish,
    }

    /// <summary>Its own time, which moves only when a test says so.</summary>
    public ManualClock Clock { get; } = null!;

    public ConnectionConfig Connection { get; }

    /// <summary>Whatever still waits when the line changes has waited too long.</summary>
    public Line State
    {
        get;
        set
        {
            field = value;
            var delay = Interlocked.Exchange(ref m_delay, new TaskCompletionSource());
            delay.SetCanceled();
        }
    }

    /// <summary>What it answers at some paths, whatever it is asked.</summary>
    public Dictionary<string, string> Answers { get; } = [];

    /// <summary>The language and the body of the last request to each path.</summary>
    public ConcurrentDictionary<string, (string Language, string Body)> Requests { get; } = [];

    /// <summary>Tests play faster than the club works.</summary>
    public void WaitForAnswers() => SpinWait.SpinUntil(() => Volatile.Read(ref m_busy) == 0, TimeSpan.FromSeconds(20));

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        Requests[request.RequestUri!.AbsolutePath] =
            ($"{request.Headers.AcceptLanguage}", await request.Content!.ReadAsStringAsync(cancellationToken).ConfigureAwait(false));
        switch (State)
        {
            case Line.Gone:
                throw new HttpRequestException("Nobody there.");
            case Line.Slow:
                await m_delay.Task.ConfigureAwait(false);
                break;
            case Line.Cut:
                return new HttpResponseMessage { Content = new StreamContent(new CutStream()) };
            case Line.Rubbish:
                return new HttpResponseMessage(HttpStatusCode.BadGateway) { Content = new StringContent(c_page) };
        }
        if (Answers.TryGetValue(request.RequestUri!.AbsolutePath, out var answer))
            return new HttpResponseMessage { Content = new StringContent(answer) };

        Interlocked.Increment(ref m_busy);
        try
        {
            return await base.SendAsync(request, cancellationToken).ConfigureAwait(false);
        }
        finally
        {
            Interlocked.Decrement(ref m_busy);
        }
    }

    /// <summary>Begins an answer and breaks off.</summary>
    private sealed class CutStream() : MemoryStream("{\"login\":{"u8.ToArray())
    {
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
            Position < Length ? base.ReadAsync(buffer, cancellationToken) : throw new IOException("Connection reset.");

        public override Task CopyToAsync(Stream destination, int bufferSize, CancellationToken cancellationToken) =>
            throw new IOException("Connection reset.");
    }
}
