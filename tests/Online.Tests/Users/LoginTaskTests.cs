using CrumbClub.Engine;
using static CrumbClub.Online.ServerTaskMachine;

namespace CrumbClub.Online.Tests;

public sealed class LoginTaskTests : OnlineTest
{
    [Fact]
    public void ATokenThatRanOutIsRenewedOnce()
    {
        Open();
        AuthServiceManager.Instance.AuthServiceHandlers = [new SceneObject("Handler").Add<GUIDAuthHandler>()];
        Service.Answer("/user/login/create", $$$"""{"user":{{{Mia}}}}""");
        Service.Answer("/user/login/login", """{"error":{"code":1210,"message":""}}""");
        var machine = Finish(UserLoginTaskMachineFactory.CreateAutoLogin());
        Assert.Equal(Result.Failure, machine.TaskResult);
        Assert.Equal(["/user/login/create", "/user/login/login", "/user/login/login"], Service.NewPaths);
        Assert.Equal("secret", machine.MachineMetaData[TOKEN]);

        Service.Answer("/user/login/login", """{"error":{"code":1100,"message":""}}""");
        machine = Finish(UserLoginTaskMachineFactory.CreateAutoLogin());
        Assert.Equal(["/user/login/create", "/user/login/login"], Service.NewPaths);
        Assert.Equal(
            (Result.Failure, Error.InvalidSession), (machine.TaskResult, machine.RelevantResponseStatus!.ResponseErrorCode));
    }

    [Fact]
    public async Task SigningInKeepsTheAccountThatHasNoName()
    {
        await LoggedIn<UserService>();
        AuthServiceManager.Instance.AuthServiceHandlers = [new SceneObject("Handler").Add<GUIDAuthHandler>()];
        Service.Answer("/user/login/login", """{"error":{"code":20002,"message":""}}""");
        Service.Answer("/user/login/upgrade", $$$"""{"login":{"user":{{{Mia}}},"session_id":"s2"}}""");
        var machine = Finish(UserLoginTaskMachineFactory.CreateSignInWith(), new() { [SERVICE] = "guid" });
        Assert.Equal(Result.Success, machine.TaskResult);
        Assert.Equal("s2", ((User)machine.MachineMetaData[USER]!).SessionID);

        Service.Answer("/user/login/attach", $$$"""{"login":{"user":{{{Mia}}},"session_id":"s3"}}""");
        machine = Finish(UserLoginTaskMachineFactory.CreateAttach(), new() { [SERVICE] = "guid" });
        Assert.Equal((Result.Success, "s3"), (machine.TaskResult, ((User)machine.MachineMetaData[USER]!).SessionID));
    }

    [Fact]
    public void WorkThatThrowsHasFailed()
    {
        Open();
        var machine = new ServerTaskMachine();
        machine.AddServerTask(new UserAttachServiceTask());
        Assert.Equal(Result.Failure, Finish(machine, new() { [SERVICE] = "guid", [TOKEN] = "t" }).TaskResult);
        Assert.Empty(Service.Requests);
    }

    private ServerTaskMachine Finish(ServerTaskMachine machine, Dictionary<string, object?>? data = null)
    {
        var ends = 0;
        machine.Begin(_ => ends++, data);
        for (var frame = 0; frame < 20; frame++)
            Step();
        Assert.Equal(1, ends);
        return machine;
    }
}
