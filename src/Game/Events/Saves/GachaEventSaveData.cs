namespace CrumbClub.Game.Events;

/// <summary>What was drawn from the bowls during one event.</summary>
public sealed class GachaEventSaveData
{
    public GachaEventSaveData()
        : this("", null)
    {
    }

    public GachaEventSaveData(string id, IEnumerable<GachaEntrySave>? eventGachaHistory)
        => (ID, EventGachaHistory) = (id, [.. eventGachaHistory ?? []]);

    /// <summary>The event's id; empty for none.</summary>
    public string ID { get; set; }

    public List<GachaEntrySave> EventGachaHistory { get; set; }

    public void UpdateData(string id, IEnumerable<GachaEntrySave>? history)
    {
        GachaEntrySave[] entries = [.. history ?? []];
        ID = id;
        EventGachaHistory.Clear();
        EventGachaHistory.AddRange(entries);
    }
}
