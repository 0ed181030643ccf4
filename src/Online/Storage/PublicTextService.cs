namespace CrumbClub.Online;

/// <summary>Uploads the player's own public text, and fetches and remembers those of others.</summary>
public abstract class PublicTextService<TText> : PlayerService
    where TText : PublicText, new()
{
    private readonly Dictionary<long, TText> m_states = [];

    protected abstract string GetPath { get; }

    protected abstract string UpdatePath { get; }

    /// <summary>The text as last seen, or null.</summary>
    public TText? GetState(long userID) => m_states.GetValueOrDefault(userID);

    protected TText? GetOwn() => m_userService?.CurrentUser is { } user ? GetState(user.DunvelID) : null;

    protected Task<List<TText>?> FetchOwn() =>
        m_userService?.CurrentUser is { } user ? Fetch([user.DunvelID]) : Task.FromResult<List<TText>?>(null);

    /// <summary>What the service knows of these players; null when it could not be asked.</summary>
    protected async Task<List<TText>?> Fetch(IReadOnlyList<long> userIDs)
    {
        var response = await PostAsync(GetPath, DunvelRequestOptions.None, ("users", userIDs.ToList()));
        if (response.Json() is not { } answer)
            return null;
        var found = new List<TText>();
        foreach (var entry in answer.Objects("states"))
        {
            if (Helpers.TryGetTypedValue<long>(entry, "id", out var id) && entry.Text("state") is { } state)
                found.Add(Remember(id, state));
        }
        return found;
    }

    /// <summary>True once the service has taken it. Refused with an exception while nobody is logged in.</summary>
    protected async Task<bool> SetOwn(string text)
    {
        var owner = m_userService?.CurrentUser;
        var response = await PostAsync(UpdatePath, DunvelRequestOptions.RequireAuth, ("state", text));
        if (!response.WasAccepted())
            return false;
        if (owner is not null)
            Remember(owner.DunvelID, text);
        return true;
    }

    private TText Remember(long userID, string state)
    {
        if (!m_states.TryGetValue(userID, out var text))
            m_states.Add(userID, text = new TText { UserID = userID });
        text.Update(state);
        return text;
    }
}
