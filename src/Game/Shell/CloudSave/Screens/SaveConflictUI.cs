using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>One of the two saved games to choose from.</summary>
public sealed class SaveConflictUI : Component
{
    private ProfileConflictScreen? m_profileConflictScreen;

    public ConflictSaveType ConflictSaveType { get; set; }

    public SaveFacts Facts { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    public UberButton Keep { get; set; } = null!;

    /// <summary>Marks the game that was played on from the other one.</summary>
    public SceneObject Later { get; set; } = null!;

    /// <summary>What is known of the saved game that it stands for.</summary>
    public GameCloudSaveIdentifier Save => (GameCloudSaveIdentifier)Profiles.Own.CloudIdentifier!;

    /// <summary>When the game was last played. To open it and be asked is no play, so for the local one that may be before this start.</summary>
    public string LastPlayed => ConflictSaveType == ConflictSaveType.Cloud
        ? Save.GetFormattedTimeStamp()
        : ProfileManager.Instance?.LastPlayed is { } time
            ? GameCloudSaveIdentifier.Format(time.ToLocalTime())
            : LocalizationUtil.GetLocalization("ConflictJustBegun");

    private (CloudProfile Own, CloudProfile Other) Profiles
    {
        get
        {
            var conflict = GameCloudSaveManager.Instance.CurrentConflict!;
            return ConflictSaveType == ConflictSaveType.Cloud
                ? (conflict.ServerProfile, conflict.LocalProfile)
                : (conflict.LocalProfile, conflict.ServerProfile);
        }
    }

    public void Populate(ProfileConflictScreen screen)
    {
        m_profileConflictScreen = screen;
        Facts.Show(Save, LastPlayed);
        Dress(Cat);
        var (own, other) = Profiles;
        Later.SetActive(own.IsLaterThan(other));
    }

    /// <summary>Shows the cat of the saved game in the clothes that it wears there.</summary>
    public void Dress(CatVisualSetupUI cat)
    {
        var save = new ClickerPlayerProfileSave(Profiles.Own.OpenSave());
        var style = save.ClickerProfileCatStyle.CatStyle;
        cat.SetCatStyle(string.IsNullOrEmpty(style?.ID) ? VisualDatabasesManager.Instance!.BaseCatStyleDatabase[0] : style);
        var generator = save.ClickerPlayerProfileGenerators.ClickerGenerator;
        var items = App.DefinitionManager.GetItemDatabase();
        List<ItemDefinition> pieces = [.. (generator.EquipPresets?.ElementAtOrDefault(generator.ActivePreset) ?? [])
            .Select(piece => items.GetDefinitionByID(piece.ItemID ?? "")).OfType<ItemDefinition>()];
        cat.SetCatItems(pieces, pieces.Count);
    }

    public void OnKeepButtonPressed() => m_profileConflictScreen!.OpenConfirmation(this);

    protected override void OnEnable() => Keep.OnButtonPressed += OnKeepButtonPressed;

    protected override void OnDisable() => Keep.OnButtonPressed -= OnKeepButtonPressed;
}
