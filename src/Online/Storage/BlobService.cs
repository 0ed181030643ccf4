namespace CrumbClub.Online;

/// <summary>The register of a player's stored files. The files themselves lie elsewhere.</summary>
public sealed class BlobService : PlayerService
{
    /// <summary>Reserves a place for a new file; null when there is none, or nobody is logged in.</summary>
    public async Task<BlobDescription?> GetNewBlob(string type, AWSServicesService.CognitoAuthDetails awsAuth) => IsLoggedIn
        ? BlobDescription.CreateFromDataTree((await PostAsync(
            "/blob/get_new", DunvelRequestOptions.RequireAuth, ("type", type), ("aws_identity", awsAuth.IdentityID))).Json())
        : null;

    /// <summary>The player's files of a type, or of all types.</summary>
    public async Task<List<BlobDescription>?> GetBlobs(string? type)
    {
        if (!IsLoggedIn)
            return null;
        var request = new Request("/blob/get", DunvelRequestOptions.RequireAuth);
        if (!string.IsNullOrEmpty(type))
            request.SetArgument("type", type);
        var answer = (await PostAsync(request)).Json();
        return answer?.List("blobs") is null
            ? null
            : [.. answer.Objects("blobs").Select(BlobDescription.CreateFromDataTree).OfType<BlobDescription>()];
    }

    /// <summary>Deletes the given files, or all but the excluded ones.</summary>
    public async Task<bool> DeleteBlobs(string type, List<int>? specificIds, List<int>? excludedIds)
    {
        var request = new Request("/blob/delete", DunvelRequestOptions.RequireAuth);
        request.SetArgument("type", type);
        if (specificIds is not null)
            request.SetArgument("ids", specificIds);
        if (excludedIds is not null)
            request.SetArgument("excluded_ids", excludedIds);
        return (await PostAsync(request)).WasAccepted();
    }
}
