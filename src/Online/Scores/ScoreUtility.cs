namespace CrumbClub.Online;

public static class ScoreUtility
{
    /// <summary>The same places in a new list, the highest score first or last.</summary>
    public static List<UserScore> Sort(List<UserScore> scoresList, bool sortByDesc) => sortByDesc
        ? [.. scoresList.OrderByDescending(score => score.Score)]
        : [.. scoresList.OrderBy(score => score.Score)];
}
