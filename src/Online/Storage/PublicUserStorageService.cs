namespace CrumbClub.Online;

/// <summary>The public summaries that players read of each other.</summary>
public sealed class PublicUserStorageService : PublicTextService<PublicUserStorage>
{
    public override string ServiceURLName => "public_user_storage";

    public override string ServiceVersionString => "v1";

    protected override string GetPath => "public/storage/get";

    protected override string UpdatePath => "public/storage/update";

    public PublicUserStorage? GetCurrentUserStorage() => GetOwn();

    /// <summary>The summaries of these players; null when the service could not be asked.</summary>
    public Task<List<PublicUserStorage>?> FetchStores(IReadOnlyList<long> userIDs) => Fetch(userIDs);

    public Task<List<PublicUserStorage>?> FetchCurrentUserStorage() => FetchOwn();

    /// <summary>Shows this to all others; true once the service has it.</summary>
    public Task<bool> SetCurrentUserStorage(string newUserStorage) => SetOwn(newUserStorage);
}
