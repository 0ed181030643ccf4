/*
 * Tests how the game registers for push messages and shows them, with the test class itself as the
 * messaging service. It implements IPushMessaging, so raising one of its events plays the answer
 * of the platform. The tests then step m_stage, which lets the answer reach the waiting task, the
 * token list or the scheduled notifications. The log is heard from the constructor until Dispose,
 * because its event is static and would otherwise keep calling a finished test.
 */
using System.Collections.Concurrent;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services.Tests;

public sealed class PushNotificationsTests : IDisposable, IPushMessaging
{
    private readonly Stage m_stage = new(new ManualClock(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc)), new Random(1));
    private readonly string m_folder = Directory.CreateTempSubdirectory("push").FullName;
    private readonly List<string> m_tokens = [];

    /// <summary>All that is logged meanwhile, also by tests that run at the same time.</summary>
    private readonly ConcurrentQueue<string> m_log = [];

    public PushNotificationsTests()
    {
        // Each test saves into a new folder of its own, so no registration stored by another one
        // is found.
        DefaultSave.Restart(m_folder);
        EngineLog.Written += OnLogged;
        PushNotifications.Instance.DeviceRegistered += m_tokens.Add;
    }

    public event Action<string>? TokenReceived;

    public event Action<string>? RegistrationFailed;

    public event Action<PushMessage>? MessageReceived;

    public void Dispose()
    {
        m_stage.Dispose();
        EngineLog.Written -= OnLogged;
        Directory.Delete(m_folder, recursive: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverAsksIsToldWhetherMessagesWillCome(bool isReached)
    {
        PushNotifications.Instance.Messaging = this;
        // This states the game's own wish, while the instance call below hands out a task with the
        // answer.
        Calls.RegisterForNotifications(isWanted: true);
        var answer = Calls.Instance.RegisterForNotifications();
        m_stage.Step();
        // The task stays open until the service has either given a token or failed.
        Assert.False(answer.IsCompleted);
        (isReached ? TokenReceived : RegistrationFailed)!("secret word");
        m_stage.Step();
        Assert.True(answer.IsCompleted);
        // What the game itself calls for doesn't depend on it.
        Assert.Equal((isReached, true), (Calls.HasRegistered, Calls.IsWanted));
        // The text is the token on success and the reason on failure; both cases hand it on
        // unchanged.
        Assert.Equal((isReached, "secret word"), await answer);
        // Whoever knows the token can send to this device.
        Assert.Contains(m_log, static line => line.Contains("RegisterDevice", StringComparison.Ordinal));
        Assert.DoesNotContain(m_log, static line => line.Contains("secret word", StringComparison.Ordinal));
    }

    [Fact]
    public void ATokenIsToldWhenItComesAndWheneverSomebodyAsksAgain()
    {
        // Without a messaging service the call does nothing harmful and leaves the token null.
        PushNotifications.Instance.RegisterDevice();
        Assert.Null(PushNotifications.Instance.PushToken);

        PushNotifications.Instance.Messaging = this;
        PushNotifications.Instance.RegisterDevice();
        Assert.Empty(m_tokens);
        TokenReceived!("here");
        m_stage.Step();
        // The token is known by now, so it is told again within the call, without another step.
        PushNotifications.Instance.RegisterDevice();
        Assert.Equal(["here", "here"], m_tokens);
        // Asking twice must not subscribe twice, or one token would be told several times.
        Assert.Single(TokenReceived.GetInvocationList());
    }

    [Fact]
    public void AMessageIsShownAtOnceAndKeepsItsNumber()
    {
        var calls = LocalNotifications.Instance;
        var shown = new List<string>();
        calls.Show = (title, _) => shown.Add(title);
        // While disabled, the notifications stay in the schedule, where their numbers can be read.
        calls.Enabled = false;
        PushNotifications.Instance.Messaging = this;
        PushNotifications.Instance.RegisterDevice();
        foreach (var id in new[] { "a", "b", "a" })
            MessageReceived!(new PushMessage(id, id, "text"));
        // A message without title and text is not scheduled and uses up no number, so "c" gets
        // 1002 right after 1001.
        MessageReceived!(new PushMessage("silent", null, null));
        MessageReceived(new PushMessage("c", "c", "text", "", new Uri("club://game/shop?shelf=2")));
        m_stage.Step();
        // Numbers count up from 1000 for each new id, and the second "a" gets 1000 again.
        Assert.Equal([1000, 1001, 1000, 1002], calls.Scheduled.Select(static call => call.Identifier));
        Assert.EndsWith(
            "\"small_icon\":\"notification_icon\",\"badge_number\":0,\"notification_id\":1002,\"channel_id\":\"default\",\"deep_link\":\"/shop?shelf=2\"}",
            calls.Scheduled[^1].ToString(), StringComparison.Ordinal);

        calls.Enabled = true;
        m_stage.Step();
        // The second "a" has taken the place of the first, so it is shown once, after "b".
        Assert.Equal(["b", "a", "c"], shown);
    }

    private void OnLogged(LogChannel channel, string line) => m_log.Enqueue(line);

    /// <summary>
    /// Schedules nothing of its own, which leaves only the registration to be tested.
    /// </summary>
    private sealed class Calls : NotificationManager<Calls>
    {
        protected override void PopulateNotifications(List<ANotification> notifications)
        {
        }
    }
}
