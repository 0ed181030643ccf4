using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Picks the buffs that aim at its holder and keeps one combined value for each kind.</summary>
public sealed class BuffHandler
{
    private readonly List<Buff> m_buffs = [];
    private readonly HashSet<string> m_targetIDs = [];
    private readonly HashSet<string> m_specificIDs = [];
    private readonly (double Permanent, double Timed)?[] m_multipliers =
        new (double Permanent, double Timed)?[(int)BuffType.Count];
    private GameEventManager? m_bus;

    public BuffHandler()
    {
    }

    public BuffHandler(IEnumerable<string>? targetIDs, IEnumerable<string>? specificIDs, string owner) =>
        Initialise(targetIDs, specificIDs, owner);

    public event Action<Buff>? BuffApplied;

    public event Action<Buff>? BuffRemoved;

    public List<Buff> Buffs => m_buffs;

    /// <summary>Names the holder in messages.</summary>
    public string Owner { get; private set; } = "";

    /// <summary>Starts to listen, and takes on what runs already.</summary>
    public void Initialise(IEnumerable<string>? targetIDs, IEnumerable<string>? specificIDs, string owner)
    {
        Owner = owner;
        m_targetIDs.UnionWith(targetIDs ?? []);
        m_specificIDs.UnionWith(specificIDs ?? []);
        m_bus = App.GameEventManager;
        m_bus.OnBuffAdded += OnBuffAdded;
        m_bus.OnBuffRemoved += OnBuffRemoved;
        if (ClickerEngine.Instance?.BuffManager is not { } manager)
            return;
        foreach (var buff in manager.GetActiveBuffs())
            OnBuffAdded(buff);
    }

    /// <summary>The first held buff of that id, or none.</summary>
    public Buff? GetBuff(string id) => m_buffs.Find(buff => buff.ID == id);

    public double GetMultiplierByBuffType(BuffType buffType, bool excludeDurationBuffs)
    {
        if (m_multipliers[(int)buffType] is not { } values)
            return Neutral(buffType);
        if (excludeDurationBuffs)
            return values.Permanent;
        return buffType == BuffType.Crit ? values.Permanent + values.Timed : values.Permanent * values.Timed;
    }

    public double GetMultiplierByBuffTypeDurationOnly(BuffType buffType) =>
        m_multipliers[(int)buffType]?.Timed ?? Neutral(buffType);

    /// <summary>Stops listening; the holder is going.</summary>
    public void RemoveEvents()
    {
        if (m_bus is null)
            return;
        m_bus.OnBuffAdded -= OnBuffAdded;
        m_bus.OnBuffRemoved -= OnBuffRemoved;
        m_bus = null;
    }

    public void CleanUp() => RemoveEvents();

    private static double Neutral(BuffType type) => type == BuffType.Crit ? 0 : 1;

    private void OnBuffAdded(Buff buff)
    {
        if (!m_targetIDs.Contains(buff.Target) && !m_specificIDs.Contains(buff.ID))
            return;
        if (m_buffs.Contains(buff))
            return;
        m_buffs.Add(buff);
        Recalculate(buff.Type);
        BuffApplied?.Invoke(buff);
    }

    private void OnBuffRemoved(Buff buff)
    {
        var index = m_buffs.IndexOf(buff);
        if (index < 0)
            return;
        m_buffs.FastEraseAt(index);
        Recalculate(buff.Type);
        BuffRemoved?.Invoke(buff);
    }

    private void Recalculate(BuffType type) => m_multipliers[(int)type] = (
        BuffUtil.GetBuffMultiplier(m_buffs, type, durationBuffs: false),
        BuffUtil.GetBuffMultiplier(m_buffs, type, durationBuffs: true));
}
