namespace CrumbClub.ClubServer.Benchmarks;

/// <summary>Somebody who remembers what the club has promised.</summary>
internal sealed class SimulatedPlayer(Caller caller, long id, string session)
{
    private int m_letters;
    private int m_lastText;

    /// <summary>How many letters the club took.</summary>
    public int Letters => m_letters;

    public static async Task<SimulatedPlayer> JoinAsync(Caller caller)
    {
        var created = await caller.AskAsync("/user/login/create", new() { ["login"] = new JsonObject { ["type"] = "guid" } });
        var service = (JsonObject)((List<object?>)((JsonObject)created!["user"]!)["services"]!)[0]!;
        var login = new JsonObject { ["platform"] = "android", ["type"] = "guid", ["token"] = service["token"] };
        var answer = (JsonObject)(await caller.AskAsync("/user/login/login", new() { ["login"] = login }))!["login"]!;
        return new SimulatedPlayer(caller, (long)((JsonObject)answer["user"]!)["id"]!, (string)answer["session_id"]!);
    }

    public async Task<bool> AskAsync(int turn, SimulatedPlayer friend)
    {
        switch (turn % 5)
        {
            case 0:
                return await AskAsync(caller, "/time", []) is not null;
            case 1:
                return await AskAsync(caller, "/inbox/v1.2/get", new() { ["platform"] = "android" }) is not null;
            case 2:
                var users = new List<object?> { id, friend.Id, 1 };
                return await AskAsync(caller, "/public_user_storage/v1/public/storage/get", new() { ["users"] = users }) is not null;
            case 3:
                if (await AskAsync(caller, "/public_user_storage/v1/public/storage/update", new() { ["state"] = $"{turn}" }) is null)
                    return false;
                m_lastText = Math.Max(m_lastText, turn);
                return true;
            default:
                var letter = new JsonObject { ["kind"] = "gift", ["reward"] = "social_gift_1" };
                if (await AskAsync(caller, "/inbox/v1.1/send_message/user", new()
                {
                    ["content"] = letter,
                    ["type"] = 100,
                    ["user_id"] = friend.Id,
                    ["expiry_mins"] = 43_200,
                }) is null)
                    return false;
                Interlocked.Increment(ref m_letters);
                return true;
        }
    }

    /// <summary>Whether a club still has this player's text and all letters, besides the two that greet a new member.</summary>
    public async Task<bool> IsRememberedAsync(Caller other, int lettersSent)
    {
        var letters = await AskAsync(other, "/inbox/v1.2/get", []);
        var texts = await AskAsync(other, "/public_user_storage/v1/public/storage/get", new() { ["users"] = new List<object?> { id } });
        return letters?["user"] is List<object?> found && found.Count == lettersSent + 2
            && texts?["states"] is List<object?> states && ((JsonObject)states[0]!)["state"] as string == $"{m_lastText}";
    }

    private long Id => id;

    private Task<JsonObject?> AskAsync(Caller through, string path, JsonObject arguments) =>
        through.AskAsync(path, new JsonObject(arguments) { ["session_id"] = session });
}
