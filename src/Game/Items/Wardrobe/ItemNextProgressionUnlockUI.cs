using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Tells how many trophies bring more pieces or outfits, and goes when there are no more to come.</summary>
public sealed class ItemNextProgressionUnlockUI : Component
{
    private double m_progressionLevel;

    public GameText NextProgressionUnlockText { get; set; } = null!;

    /// <summary>Count stands for whole outfits.</summary>
    public ItemType ItemType { get; private set; } = ItemType.Count;

    public bool IsFanItemUI => ItemType == ItemType.Count;

    public void Initialize(ItemType itemType) => ItemType = itemType;

    public void Initialize() => UpdateNextProgressionUnlockText(lookAtAllItemTypes: true);

    public void UpdateNextProgressionUnlockText(bool lookAtAllItemTypes)
    {
        var progression = WorldProgressionManager.Instance?.GetModeProgressionData(ModeType.MainMode).WorldProgression ?? 0;
        if (m_progressionLevel > -1 && m_progressionLevel < progression)
        {
            m_progressionLevel = FindNext(lookAtAllItemTypes, progression);
            LocalizationUtil.SetText(
                NextProgressionUnlockText, "NextItemUnlockLevel", UtilStringFormator.FormatNumber(m_progressionLevel));
        }
        if (m_progressionLevel < 0)
            Object.SetActive(false);
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnTrophyGained += OnTrophyGained;
        OnTrophyGained();
    }

    protected override void OnDisable() => App.GameEventManager.OnTrophyGained -= OnTrophyGained;

    private void OnTrophyGained() => UpdateNextProgressionUnlockText(lookAtAllItemTypes: false);

    private double FindNext(bool lookAtAllItemTypes, double progression)
    {
        if (IsFanItemUI)
            return App.DefinitionManager.GetItemFanDatabase().GetNextFanUnlockProgression(progression);
        var items = App.DefinitionManager.GetItemDatabase();
        if (!lookAtAllItemTypes)
            return items.GetNextUnlockProgressionByType(ItemType, progression);
        var next = -1.0;
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
        {
            var level = items.GetNextUnlockProgressionByType(type, progression);
            if (level >= 0 && (next < 0 || level < next))
                next = level;
        }
        return next;
    }
}
