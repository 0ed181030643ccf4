using CrumbClub.Core;

namespace CrumbClub.Online.Polls;

public sealed record PollAndEvent(Event Event, Poll Poll)
{
    public static PollAndEvent? CreateFromDataTree(Dictionary<string, object?>? dataTree) => PollRecord.Read(
        dataTree,
        static tree => new PollAndEvent(
            Event.CreateFromDataTree(tree.Object("event")) ?? throw new FormatException("Event initiation failed."),
            Poll.CreateFromDataTree(tree.Object("poll")) ?? throw new FormatException("Poll initiation failed.")),
        LogLevel.Exception);

    public override string ToString() => StringUtils.Format("[PollAndEvent: Event={0}, Poll={1}]", Event, Poll);
}
