using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Fetches the player's credentials for the external storage from the service.</summary>
public sealed class AWSServicesService : PlayerService
{
    /// <summary>Null when it refuses, or nobody is logged in.</summary>
    public async Task<CognitoAuthDetails?> LoginToCognito() => IsLoggedIn
        ? CognitoAuthDetails.CreateFromDataTree((await PostAsync("/aws/login", DunvelRequestOptions.RequireAuth)).Json())
        : null;

    /// <summary>The player's identity with the provider. The token stays in memory.</summary>
    public sealed record CognitoAuthDetails(string IdentityID, string Token, string RoleARN)
    {
        public static CognitoAuthDetails? CreateFromDataTree(Dictionary<string, object?>? dataTree) =>
            dataTree?.Object("aws_creds") is { } credentials
            && credentials.Text("IdentityId") is { } identity
            && credentials.Text("Token") is { } token
            && dataTree.Text("aws_role_arn") is { } role
                ? new CognitoAuthDetails(identity, token, role)
                : null;

        public override string ToString() =>
            StringUtils.Format("[CognitoAuthDetails: IdentityID={0}, RoleARN={1}]", IdentityID, RoleARN);
    }
}
