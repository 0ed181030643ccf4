using System.Net;

namespace CrumbClub.Online.Tests;

public sealed class MessagingServiceTests : OnlineTest
{
    private const string c_letter = """{"guid":"g","type":1,"id":5,"localisation":[]}""";

    [Fact]
    public async Task OnlyAWholeAnswerChangesTheInbox()
    {
        var inbox = await Inbox();
        var endless = c_letter.Replace("\"g\"", $"\"{new string('g', 2000)}\"", StringComparison.Ordinal);
        Service.Answer("/inbox/v1.2/get", $$$"""{"app":[{{{c_letter}}}],"user":[{{{endless}}},{{{c_letter}}},{"type":1},3],"alliance":[]}""");
        Assert.True(await Run(inbox.RefreshMessages(null, "android")));
        Assert.Equal("""{"platform":"android"}""", Service.Last.Arguments);
        Assert.Equal([0, 7], inbox.AllMessages.Select(message => message.RecipientID));

        foreach (var answer in new[] { "{}", "<html>", """{"app":[],"user":[""", """{"error":{"code":1100,"message":""}}""" })
        {
            var heard = true;
            Service.Answer("/inbox/v1.2/get", answer);
            Assert.False(await Run(inbox.RefreshMessages(isSuccess => heard = isSuccess)));
            Assert.False(heard);
        }
        Assert.Equal((1, 1, 2), (inbox.AppMessages.Count, inbox.UserMessages.Count, inbox.AllMessages.Count));
    }

    [Fact]
    public async Task WhatWasReadIsToldOnceTheServiceHasTakenIt()
    {
        var inbox = await Inbox();
        Service.Answer("/inbox/v1.2/get", $$$"""{"app":[{{{c_letter}}}],"user":[{{{c_letter}}}],"alliance":[]}""");
        await Run(inbox.RefreshMessages());
        _ = Service.NewPaths;

        Assert.False(await Run(inbox.AppMessages[0].MarkMessageRead()));
        Assert.Empty(Service.NewPaths);
        Assert.True(await Run(inbox.UserMessages[0].MarkMessageRead()));
        Assert.Equal(("/inbox/v1.1/set_read/user", """{"id":5}"""), (Service.Last.Path, Service.Last.Arguments));
        Service.Answer("/inbox/v1.1/set_read/user", "", HttpStatusCode.NotFound);
        Assert.False(await Run(inbox.UserMessages[0].MarkMessageRead()));
        Assert.True(inbox.UserMessages[0].IsRead);
    }

    [Fact]
    public async Task ALetterThatAGatewaySwallowedWasNotSent()
    {
        var inbox = await Inbox();
        var gift = new Dictionary<string, object?> { ["kind"] = "gift" };
        Assert.True(await Run(inbox.SendUserMessage(9, gift, 100, 60)));
        Assert.Equal("""{"content":{"kind":"gift"},"type":100,"user_id":9,"expiry_mins":60}""", Service.Last.Arguments);
        Assert.True(await Run(inbox.SendUserMessageWithPush(9, gift, 100, 60, "Hi", "A gift", "")));
        Assert.EndsWith(""","push_notification":{"title":"Hi","message":"A gift"}}""", Service.Last.Arguments);

        foreach (var (page, status) in new[] { ("<html>", HttpStatusCode.BadGateway), ("", HttpStatusCode.BadGateway), ("<html>", HttpStatusCode.OK) })
        {
            Service.Answer("/inbox/v1.1/send_message/user", page, status);
            Assert.False(await Run(inbox.SendUserMessage(9, gift, 100, 60)));
        }
    }

    [Fact]
    public async Task TheOlderInboxesKeepListsOfTheirOwn()
    {
        var manager = (await LoggedIn<MessagingService>(("Messaging", "1.0"), ("Messaging", "1.1"), ("Messaging", "1.2")))
            .MessageMarkReadService!;
        Service.Answer("/inbox/v1.1/get", $$$"""{"user":[{{{c_letter}}}]}""");
        Assert.True(await Run(manager.RefreshMessages()));
        Assert.Same(Assert.Single(manager.UserMessages), Assert.Single(manager.AllMessages));

        var first = CoreObjectManager.ServiceManager!.GetService<Deprecated.V1.MessagingService>()!;
        Service.Answer("/inbox/get", """{"messages":[{"guid":"g","type":1,"msg_id":5,"read":true},{"guid":"h","type":1},{}]}""");
        Assert.True(await Run(first.RefreshMessages()));
        Assert.Equal([(true, true, 5), (false, false, -1)], first.Messages.Select(letter => (letter.IsUserMessage, letter.IsRead, letter.TypedMessageID)));
        Assert.True(await Run(first.Messages[0].MarkMessageRead()));
        Assert.Equal("/inbox/set_message_read", Service.Last.Path);
    }

    private Task<MessagingService> Inbox() => LoggedIn<MessagingService>(("Messaging", "1.1"), ("Messaging", "1.2"));
}
