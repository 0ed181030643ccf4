namespace CrumbClub.ClubServer;

/// <summary>What answers each path.</summary>
internal sealed class Endpoints
{
    private readonly Dictionary<string, (Access Access, Func<Call, JsonObject> Answer)> m_paths = [];

    public void Add(string path, Access access, Func<Call, JsonObject> answer) => m_paths.Add(path, (access, answer));

    public bool TryGet(string path, out Access access, out Func<Call, JsonObject> answer)
    {
        var isKnown = m_paths.TryGetValue(path, out var endpoint);
        (access, answer) = endpoint;
        return isKnown;
    }
}
