using CrumbClub.Core;

namespace CrumbClub.Online.Polls;

/// <summary>The event that a poll belongs to.</summary>
public sealed record Event(int Id, string Name, DateTime StartTime, DateTime EndTime, string Data, string Meta)
{
    public static Event? CreateFromDataTree(Dictionary<string, object?>? dataTree) => PollRecord.Read(
        dataTree,
        static tree => new Event(
            tree.ToInt("id"), tree.ToText("name"), tree.ToDate("start_time"), tree.ToDate("end_time"), tree.ToText("data"),
            tree.ToText("meta")),
        LogLevel.Verbose);

    public override string ToString() => StringUtils.Format(
        "[Event: Id={0}, Name={1}, StartTime={2}, EndTime={3}, Data={4}, Meta={5}]", Id, Name, StartTime, EndTime, Data, Meta);
}
