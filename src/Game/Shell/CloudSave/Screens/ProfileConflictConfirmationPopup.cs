using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

/// <summary>Makes sure that the player means it: only a rescue by hand brings the other saved game back.</summary>
public sealed class ProfileConflictConfirmationPopup : NestedPopup
{
    private SaveConflictUI? m_saveConflictUI;

    public UberButton ConfirmButton { get; set; } = null!;

    public SaveFacts Facts { get; set; } = null!;

    /// <summary>The picture for each place, seen only when that one is kept.</summary>
    public SceneObject LocalSaveParent { get; set; } = null!;

    public SceneObject CloudSaveParent { get; set; } = null!;

    public void Populate(SaveConflictUI panel)
    {
        m_saveConflictUI = panel;
        var keepsCloud = panel.ConflictSaveType == ConflictSaveType.Cloud;
        ConfirmButton.SetText(keepsCloud ? "CloudSave" : "LocalSave");
        Facts.Show(panel.Save, panel.LastPlayed);
        LocalSaveParent.SetActive(!keepsCloud);
        CloudSaveParent.SetActive(keepsCloud);
        OpenScreen();
        var kept = keepsCloud ? CloudSaveParent : LocalSaveParent;
        panel.Dress(kept.GetInChildren<CatVisualSetupUI>()!);
    }

    protected override void AddEvents() => ConfirmButton.OnButtonPressed += OnConfirmationPressed;

    protected override void RemoveEvents() => ConfirmButton.OnButtonPressed -= OnConfirmationPressed;

    private void OnConfirmationPressed()
    {
        var manager = GameCloudSaveManager.Instance;
        if (m_saveConflictUI!.ConflictSaveType == ConflictSaveType.Cloud)
            manager.OnUseCloud();
        else
            manager.OnUseLocal();
    }
}
