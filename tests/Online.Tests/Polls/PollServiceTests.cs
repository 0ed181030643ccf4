/*
 * Checks what the poll calls send and how their answers become objects. A test logs in as user 7,
 * sets the answer for a path, runs the call in frames and compares the outcome. Entries that can't
 * be read stay in the results as null, so indices still match those of the answer.
 */
namespace CrumbClub.Online.Tests;

public sealed class PollServiceTests : OnlineTest
{
    private const string c_event = """{"id":1,"name":"e","start_time":"2026-01-02","end_time":"2026-01-03","data":{},"meta":null}""";
    private const string c_question = """{"language":"en","name":"q","responses":["a",3,null],"results":[1,2.5,"4"]}""";

    [Fact]
    public async Task PollsAreListedWholeOrAsGaps()
    {
        var polls = await LoggedIn<PollService>(("Poll", "1.2"));
        // The second entry has no questions and no completion_date, and the third is a number.
        // Both keep their places as null.
        Service.Answer("/poll/v1.2/all", $$$"""{"polls":[{"event":{{{c_event}}},"poll":{"id":2,"name":"p","data":[{{{c_question}}}],"completion_date":null}},{"event":{{{c_event}}},"poll":{"id":2,"name":"p","data":[]}},5]}""");
        var all = await Run(polls.GetAll());
        Assert.Equal([true, false, false], all.Select(poll => poll is not null));
        Assert.Equal(["a", "3", ""], all[0]!.Poll.Questions[0].Responses);
        Assert.Equal("[Question: Language=en, Name=q, Responses=[a, 3]]", all[0]!.Poll.Questions[0].ToString());

        Service.Fail("/poll/v1.2/all");
        Assert.Empty(await Run(polls.GetAll()));
        // The list handed out earlier is empty now too, so a caller who wants to keep polls beyond
        // the next GetAll has to copy them.
        Assert.Empty(all);
    }

    [Fact]
    public async Task ResultsComeFromEveryEntryOfTheAnswer()
    {
        var polls = await LoggedIn<PollService>(("Poll", "1.2"));
        Service.Answer("/poll/v1.2/user/status", $$$"""{"one":[{{{c_question}}}],"two":[{{{c_question}}},{}]}""");
        var results = await Run(polls.GetUserResponse(3, 0));
        Assert.Equal("""{"event_id":3,"user_id":7}""", Service.Last.Arguments);
        // 2.5 is read as 2 and the text "4" as 4.
        Assert.Equal([1, 2, 4], results[1]!.Results);
        Assert.Equal((3, null), (results.Count, results[2]));

        await Run(polls.Vote(3, new Dictionary<string, int> { ["q"] = 2 }));
        Assert.Equal("""{"event_id":3,"response":{"q":2}}""", Service.Last.Arguments);
    }
}
