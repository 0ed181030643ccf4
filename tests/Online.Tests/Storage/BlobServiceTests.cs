/*
 * Follows a player's files from getting an identity to listing and deleting them. The identity
 * comes from the AWS service and has to be fetched first, since a new blob is registered under it.
 * Unreadable or missing input gives null or a shorter list instead of an exception.
 */
namespace CrumbClub.Online.Tests;

public sealed class BlobServiceTests : OnlineTest
{
    [Fact]
    public async Task FilesAreRegisteredUnderThePlayerSIdentity()
    {
        var blobs = await LoggedIn<BlobService>(("Blob", "1.0"), ("AWSServices", "1.0"));
        var identities = CoreObjectManager.ServiceManager!.GetService<AWSServicesService>()!;
        Service.Answer("/aws/login", """{"aws_creds":{"IdentityId":"i"},"aws_role_arn":"r"}""");
        // Without a token the credentials are incomplete, so there is no identity.
        Assert.Null(await Run(identities.LoginToCognito()));
        Service.Answer("/aws/login", """{"aws_creds":{"IdentityId":"i","Token":"secret"},"aws_role_arn":"r"}""");
        var identity = await Run(identities.LoginToCognito());
        // The token must not reach a log by way of ToString.
        Assert.DoesNotContain("secret", identity!.ToString());

        Service.Answer("/blob/get_new", """{"path":"p","id":3}""");
        Assert.Equal(new BlobDescription("p", 3), await Run(blobs.GetNewBlob("save", identity)));
        Assert.Equal("""{"type":"save","aws_identity":"i"}""", Service.Last.Arguments);
        Service.Answer("/blob/get", """{"blobs":[{"path":"p","id":3},{"path":"q"}]}""");
        // The entry without an id is dropped, and an empty type is left out of the arguments.
        Assert.Equal([new BlobDescription("p", 3)], await Run(blobs.GetBlobs("")));
        Assert.Equal("{}", Service.Last.Arguments);
        Assert.True(await Run(blobs.DeleteBlobs("save", null, [4])));
        Assert.Equal("""{"type":"save","excluded_ids":[4]}""", Service.Last.Arguments);

        CoreObjectManager.ServiceManager.GetService<UserService>()!.Logout();
        // After logging out the result is null, not an empty list.
        Assert.Null(await Run(blobs.GetBlobs("save")));
    }
}
