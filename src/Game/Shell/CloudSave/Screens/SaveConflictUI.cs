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

    /// <summary>The saved game that it stands for.</summary>
    public GameCloudSaveIdentifier Save
    {
        get
        {
            var conflict = GameCloudSaveManager.Instance.CurrentConflict!;
            var profile = ConflictSaveType == ConflictSaveType.Cloud ? conflict.ServerProfile : conflict.LocalProfile;
            return (GameCloudSaveIdentifier)profile.CloudIdentifier!;
        }
    }

    /// <summary>When the game was last played. For the local one that is before this start, since nothing has been played since.</summary>
    public string LastPlayed => ConflictSaveType == ConflictSaveType.Cloud
        ? Save.GetFormattedTimeStamp()
        : ProfileManager.Instance?.LastPlayed is { } time
            ? GameCloudSaveIdentifier.Format(time.ToLocalTime())
            : LocalizationUtil.GetLocalization("ConflictJustBegun");

    public void Populate(ProfileConflictScreen screen)
    {
        m_profileConflictScreen = screen;
        Facts.Show(Save, LastPlayed);
        Cat.ShowDressed(ClickerEngine.Instance?.BaseClickerGenerator);
    }

    public void OnKeepButtonPressed() => m_profileConflictScreen!.OpenConfirmation(this);

    protected override void OnEnable() => Keep.OnButtonPressed += OnKeepButtonPressed;

    protected override void OnDisable() => Keep.OnButtonPressed -= OnKeepButtonPressed;
}
