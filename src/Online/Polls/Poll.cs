using CrumbClub.Core;

namespace CrumbClub.Online.Polls;

/// <summary>Questions to all players.</summary>
public sealed record Poll(int Id, string Name, List<Question> Questions, DateTime? CompletionDate)
{
    public static Poll? CreateFromDataTree(Dictionary<string, object?>? dataTree) => PollRecord.Read(
        dataTree,
        static tree => new Poll(
            tree.ToInt("id"),
            tree.ToText("name"),
            tree.RequiredList("data").ConvertAll(question => Question.CreateFromDataTree(question as Dictionary<string, object?>)
                ?? throw new FormatException("Question initiation failed.")),
            tree["completion_date"] is null ? null : tree.ToDate("completion_date")),
        LogLevel.Exception);

    public override string ToString() => StringUtils.Format(
        "[Poll: Id={0}, Name={1}, Questions={2}, CompletionDate={3}]", Id, Name, PollRecord.Join(Questions), CompletionDate);
}
