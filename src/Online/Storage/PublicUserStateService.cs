namespace CrumbClub.Online;

/// <summary>The older kind of public texts, beside <see cref="PublicUserStorageService"/>.</summary>
public sealed class PublicUserStateService : PublicTextService<PublicUserState>
{
    protected override string GetPath => "/public/user/state/get";

    protected override string UpdatePath => "/public/user/state/update";

    public PublicUserState? GetCurrentUserState() => GetOwn();

    /// <summary>The texts of these players; null when the service could not be asked.</summary>
    public Task<List<PublicUserState>?> FetchStates(IReadOnlyList<long> userIDs) => Fetch(userIDs);

    public Task<List<PublicUserState>?> FetchCurrentUserState() => FetchOwn();

    public Task<bool> SetCurrentUserState(string newUserState) => SetOwn(newUserState);
}
