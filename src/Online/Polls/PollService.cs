using CrumbClub.Online.Polls;

namespace CrumbClub.Online;

/// <summary>
/// Polls among the players. Each operation has one result list, which its next call clears and refills; entries that could
/// not be read are null.
/// </summary>
public sealed class PollService : PlayerService
{
    public override string ServiceURLName => "poll";

    public override string ServiceVersionString => "v1.2";

    public List<PollAndEvent?> AllPolls { get; } = [];

    public List<QuestionAndResult?> VoteResults { get; } = [];

    public List<QuestionAndResult?> PollResults { get; } = [];

    public List<QuestionAndResult?> UserResponse { get; } = [];

    public async Task<List<PollAndEvent?>> GetAll()
    {
        AllPolls.Clear();
        var answer = (await PostAsync("all", DunvelRequestOptions.RequireAuth)).RequiredJson();
        foreach (var element in answer?.RequiredList("polls") ?? [])
            AllPolls.Add(PollAndEvent.CreateFromDataTree(element as Dictionary<string, object?>));
        return AllPolls;
    }

    /// <summary>Gives the player's answers to an event's poll.</summary>
    public Task<List<QuestionAndResult?>> Vote(int eventId, Dictionary<string, int>? response) =>
        Ask(VoteResults, "user/vote", ("event_id", eventId), ("response", response));

    public Task<List<QuestionAndResult?>> GetResult(int eventId) => Ask(PollResults, "results", ("event_id", eventId));

    /// <summary>What a player answered; without an id, this one.</summary>
    public Task<List<QuestionAndResult?>> GetUserResponse(int eventId, int userId)
    {
        UserResponse.Clear();
        var player = userId >= 1 ? userId
            : m_userService?.CurrentUser?.DunvelID ?? throw new InvalidOperationException("Nobody is logged in.");
        return Ask(UserResponse, "user/status", ("event_id", eventId), ("user_id", player));
    }

    private async Task<List<QuestionAndResult?>> Ask(
        List<QuestionAndResult?> results, string path, params (string Key, object? Value)[] arguments)
    {
        results.Clear();
        var answer = (await PostAsync(path, DunvelRequestOptions.RequireAuth, arguments)).RequiredJson();
        foreach (var key in answer?.Keys.ToArray() ?? [])
        {
            foreach (var element in answer!.RequiredList(key))
                results.Add(QuestionAndResult.CreateFromDataTree(element as Dictionary<string, object?>));
        }
        return results;
    }
}
