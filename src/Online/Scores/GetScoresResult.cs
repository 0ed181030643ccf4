using System.Globalization;
using System.Text;

namespace CrumbClub.Online;

/// <summary>Places on a board; one that could not be read is null.</summary>
public sealed class GetScoresResult(List<UserScore?> scores, LeaderboardInfo? leaderboardInfo)
{
    public List<UserScore?> Scores { get; set; } = scores;

    public LeaderboardInfo? LeaderboardInfo { get; set; } = leaderboardInfo;

    public override string ToString()
    {
        var text = new StringBuilder(GetType().FullName).Append(':');
        for (var i = 0; i < Scores.Count; i++)
            text.Append(CultureInfo.InvariantCulture, $"\n\tScores[{i}]: {Scores[i]}");
        return text.Append(CultureInfo.InvariantCulture, $"\n\t{LeaderboardInfo}").ToString();
    }
}
