using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

/// <summary>One of the two saved games to choose from.</summary>
public sealed class SaveConflictUI : Component
{
    private ProfileConflictScreen? m_profileConflictScreen;

    public ConflictSaveType ConflictSaveType { get; set; }

    public SaveFacts Facts { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    public UberButton Keep { get; set; } = null!;

    /// <summary>The saved game that it stands for; none on a computer that has nothing yet.</summary>
    public GameCloudSaveIdentifier? Save
    {
        get
        {
            var conflict = GameCloudSaveManager.Instance.CurrentConflict;
            var profile = ConflictSaveType == ConflictSaveType.Cloud ? conflict?.ServerProfile : conflict?.LocalProfile;
            return profile?.CloudIdentifier as GameCloudSaveIdentifier;
        }
    }

    public void Populate(ProfileConflictScreen screen)
    {
        m_profileConflictScreen = screen;
        Object.SetActive(Save is not null);
        if (Save is not { } save)
            return;
        Facts.Show(save);
        Cat.ShowDressed(ClickerEngine.Instance?.BaseClickerGenerator);
    }

    public void OnKeepButtonPressed() => m_profileConflictScreen!.OpenConfirmation(this);

    protected override void OnEnable() => Keep.OnButtonPressed += OnKeepButtonPressed;

    protected override void OnDisable() => Keep.OnButtonPressed -= OnKeepButtonPressed;
}
