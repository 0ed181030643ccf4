namespace CrumbClub.Online;

/// <summary>Succeeds when the last login failed only for a token that has run out.</summary>
public sealed class UserLoginCheckTokenFailureTask : ServerTask
{
    public override void Start(ServerTaskMachine machine) => End(
        machine.RelevantResponseStatus?.ResponseErrorCode is Error.InvalidFacebookToken or Error.InvalidGoogleToken);
}
