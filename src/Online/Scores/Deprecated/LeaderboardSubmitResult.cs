namespace CrumbClub.Online.Deprecated.V1;

/// <summary>What became of a score: one entry for each board that it went to.</summary>
public class LeaderboardSubmitResult
{
    private readonly List<Submission> m_submissions = [];

    public IReadOnlyList<Submission> Submissions => m_submissions;

    /// <summary>Null when everything was read.</summary>
    public ResponseStatus<Error>? Error { get; set; }

    private static ResponseStatus<Error> BadData =>
        new("Bad Data on Leaderboard Response!", ResponseErrorType.ResponseError, Online.Error.Unknown);

    /// <summary>False when something is missing, and then nothing is added.</summary>
    public bool AddSubmission(Dictionary<string, object?>? submissionSource)
    {
        if (submissionSource is null
            || submissionSource.Text("name") is not { } name
            || !Helpers.TryGetTypedValue<long>(submissionSource, "rank", out var rank)
            || !Helpers.TryGetTypedValue<bool>(submissionSource, "highscore", out var isHighScore)
            || !Helpers.TryGetTypedValue<long>(submissionSource, "score", out var score))
            return false;
        m_submissions.Add(new Submission(name, isHighScore, rank, score, submissionSource.LowShort("partition")));
        return true;
    }

    /// <summary>
    /// Reads an answer's submissions up to the first that is bad. An answer of another kind is an error: its status would say
    /// that all went well.
    /// </summary>
    internal void Read(IResponse<Error>? response)
    {
        if (response.RequiredJson()?.List("submissions") is { } submissions)
            Error = submissions.All(entry => AddSubmission(entry is null ? null : ConvertedValues.AsObject(entry))) ? null : BadData;
        else
            Error = response?.Status ?? BadData;
    }

    public readonly record struct Submission(string Name, bool IsHighScore, long Rank, long HighestScore, short? Partition);
}
