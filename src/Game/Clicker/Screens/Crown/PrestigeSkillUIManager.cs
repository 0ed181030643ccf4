using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The list of golden powers: the next one to buy, then those the player has, the newest first.</summary>
public sealed class PrestigeSkillUIManager : Component
{
    /// <summary>Upper edge of the list, in canvas units.</summary>
    public const float Top = 852;

    private const float c_rowDistance = GeneratorRows.Height + 12;

    private readonly List<PrestigeSkillUI> m_prestigeSkillUIs = [];

    public PrestigeUnlockSkillUI PrestigeUnlockSkillUI { get; set; } = null!;

    /// <summary>Fill the empty space below a short list.</summary>
    internal WaitingGuests Guests { get; set; } = null!;

    protected override void OnStart()
    {
        foreach (var skill in PrestigeManager.Instance!.PrestigeSkillsManager.UnlockedSkills)
            InstantiatePrestigeSkillUI(skill);
        PrestigeUnlockSkillUI.Initialize();
        MoveGuests();
        App.GameEventManager.OnPrestigeSkillUnlocked += InstantiatePrestigeSkillUI;
    }

    protected override void OnDestroy() => App.GameEventManager.OnPrestigeSkillUnlocked -= InstantiatePrestigeSkillUI;

    private void InstantiatePrestigeSkillUI(PrestigeSkill skill)
    {
        var row = PrestigeSkillUI.Create(Object);
        m_prestigeSkillUIs.Add(row);
        row.Initialize(skill);
        row.Object.SiblingIndex = 1;
        row.Object.SetActive(true);
        MoveGuests();
    }

    private void MoveGuests()
    {
        var hasNext = PrestigeManager.Instance!.PrestigeSkillsManager.GetNextSkill() is not null;
        Guests.StandBelow(Top + (m_prestigeSkillUIs.Count + (hasNext ? 1 : 0)) * c_rowDistance);
    }
}
