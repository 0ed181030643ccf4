/*
 * Keeps the shared buff manager in line with the outfits being worn. Init subscribes to outfit and
 * mode changes, and each of them leads to Refresh, which takes off its earlier buffs and adds them
 * anew. DeInit undoes both the subscriptions and the buffs.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>
/// The buffs of worn outfits. Each different outfit that a hired cat wears adds a level to its buff; none counts at a party.
/// </summary>
public sealed class OutfitBuffManager(BuffManager buffs)
{
    /// <summary>
    /// What the last Refresh added, so that RemoveBuffs hands back these and no others.
    /// </summary>
    private readonly List<Buff?> m_buffs = [];

    public void Init()
    {
        var bus = App.GameEventManager;
        bus.OnItemFanEquipped += OnOutfitChanged;
        bus.OnItemFanUnEquipped += OnOutfitChanged;
        bus.OnModeChangeGenerators += OnModeChanged;
        // Outfits put on before the subscription are picked up here.
        Refresh(ModeManager.Current);
    }

    public void DeInit()
    {
        var bus = App.GameEventManager;
        bus.OnItemFanEquipped -= OnOutfitChanged;
        bus.OnItemFanUnEquipped -= OnOutfitChanged;
        bus.OnModeChangeGenerators -= OnModeChanged;
        RemoveBuffs();
    }

    private void OnOutfitChanged(FanItem outfit, string fanID) => Refresh(ModeManager.Current);

    private void OnModeChanged(ModeType mode, ModeType previous, LimitedTimeEvent? lte) => Refresh(mode);

    private void Refresh(ModeType mode)
    {
        RemoveBuffs();
        if (mode == ModeType.EventMode || FanInventoryManager.Instance is not { } outfits)
            return;
        // Cats in the same outfit count once. If two wear A and one wears B, and both outfits name
        // the same buff, it is added at level 2.
        var worn = outfits.WornOutfits.Select(static outfit => outfit.ItemDefinition).Distinct();
        foreach (var alike in worn.GroupBy(static outfit => outfit.BuffID))
            m_buffs.Add(buffs.AddBuffDefinition(App.DefinitionManager.GetBuffDefinitionByID(alike.Key), alike.Count()));
    }

    private void RemoveBuffs()
    {
        buffs.RemoveBuffs(m_buffs);
        m_buffs.Clear();
    }
}
