/*
 * Holds one event and converts it from and to the tree of keys and values that JSON gives.
 * CreateFromDataTree makes an object and lets PopulateFromDataTree fill it, and GenerateDataTree
 * writes the same keys back. LimitedTimeEventService uses the pair both for the service's answers
 * and for its copy on the device, so a key changed on one side must be changed on the other.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>An event as the service describes it.</summary>
public sealed class LimitedTimeEvent
{
    private const string c_timeFormat = "MMMM dd, yyyy H:mm:ss zzz";

    public enum LTEType
    {
        Unknown = 0,
        AllianceEvent = 257,
        UserEvent = 258,
    }

    public int ID { get; private set; }

    public LTEType Type { get; private set; }

    /// <summary>Seconds since 1970.</summary>
    public long StartTimeRaw { get; private set; }

    /// <inheritdoc cref="StartTimeRaw"/>
    public long EndTimeRaw { get; private set; }

    /// <summary>The game's own data, which the service only passes on.</summary>
    public Dictionary<string, object?> Data { get; private set; } = [];

    /// <summary>Differs whenever anything in it has changed.</summary>
    public string Hash { get; private set; } = "";

    public List<LTELeaderboard>? Leaderboards { get; private set; }

    public List<Reward>? Rewards { get; private set; }

    /// <summary>
    /// Computed from the raw seconds on each call, so it can't disagree with StartTimeRaw.
    /// </summary>
    public DateTime StartTime => Helpers.EpochTimeToUTCTime(StartTimeRaw);

    public DateTime EndTime => Helpers.EpochTimeToUTCTime(EndTimeRaw);

    public static LimitedTimeEvent? CreateFromDataTree(Dictionary<string, object?>? tree)
    {
        var created = new LimitedTimeEvent();
        return tree is not null && created.PopulateFromDataTree(tree) ? created : null;
    }

    /// <summary>False, with nothing changed, when something it needs is missing.</summary>
    public bool PopulateFromDataTree(Dictionary<string, object?> tree)
    {
        // All four required values are read into locals before any property is set; that is what
        // keeps the object unchanged when one is missing.
        if (!Helpers.TryGetTypedValue<int>(tree, "id", out var id)
            || tree.Text("hash") is not { } hash
            || tree.Object("data") is not { } data
            || !Helpers.TryGetTypedValue<int>(tree, "type", out var type))
            return false;
        // The present value is the fallback, so an update without "start_time" keeps the earlier
        // time; on a new object that is 0.
        Helpers.TryGetTypedValue(tree, "start_time", StartTimeRaw, out var start);
        Helpers.TryGetTypedValue(tree, "end_time", EndTimeRaw, out var end);
        (ID, Data, Hash, StartTimeRaw, EndTimeRaw) = (id, data, hash, start, end);
        // A number that the enum doesn't define becomes Unknown: 257 gives AllianceEvent, 300
        // gives Unknown. GenerateDataTree then writes 0, not the 300.
        Type = Enum.IsDefined((LTEType)type) ? (LTEType)type : LTEType.Unknown;
        // An absent list keeps what was there, whereas an empty one replaces it with an empty
        // list. Entries that can't be read come back as null and are dropped by OfType.
        if (tree.List("leaderboards") is not null)
            Leaderboards = [.. tree.Objects("leaderboards").Select(LTELeaderboard.CreateFromDataTree).OfType<LTELeaderboard>()];
        if (tree.List("rewards") is not null)
            Rewards = [.. tree.Objects("rewards").Select(Reward.CreateFromDataTree).OfType<Reward>()];
        return true;
    }

    public Dictionary<string, object?> GenerateDataTree()
    {
        var tree = new Dictionary<string, object?>
        {
            ["id"] = ID,
            ["hash"] = Hash,
            ["data"] = Data,
            ["type"] = (int)Type,
            ["start_time"] = StartTimeRaw,
            ["end_time"] = EndTimeRaw,
        };
        // Empty lists are left out, so one that was empty is null after being written and read
        // again. Readers must treat the two alike.
        if (Leaderboards is { Count: > 0 })
            tree["leaderboards"] = Leaderboards.ConvertAll(object? (leaderboard) => leaderboard.ToDataTree());
        if (Rewards is { Count: > 0 })
            tree["rewards"] = Rewards.ConvertAll(object? (reward) => reward.ToDataTree());
        return tree;
    }

    public override string ToString() => StringUtils.Format(
        "[LimitedTimeEvent: ID={0}, Type={1}, StartTime={2:" + c_timeFormat + "}, EndTime={3:" + c_timeFormat
        + "}, Data={4}, Hash={5}]",
        ID, Type, StartTime, EndTime, Data, Hash);

    public sealed record LTELeaderboard(int ID, string Name)
    {
        /// <summary>
        /// Both "id" and "name" are needed; null makes the caller skip the entry.
        /// </summary>
        public static LTELeaderboard? CreateFromDataTree(Dictionary<string, object?>? tree) =>
            tree is not null && Helpers.TryGetTypedValue<int>(tree, "id", out var id) && tree.Text("name") is { } name
                ? new LTELeaderboard(id, name)
                : null;

        public Dictionary<string, object?> ToDataTree() => new() { ["id"] = ID, ["name"] = Name };

        public override string ToString() => StringUtils.Format("[LTELeaderboard: ID={0}, Name={1}]", ID, Name);
    }
}
