using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>How everything looks: cats, clothes, currencies, icons, stickers.</summary>
public sealed class VisualDatabasesManager : SingletonInstance<VisualDatabasesManager>
{
    private const string c_baseCatID = "base_cat";

    private CurrencyVisualDatabase m_currencyVisualDatabase = new();
    private IconDatabase m_iconDatabase = new();
    private StickerDatabase m_stickerIconDatabase = new();
    private ScreenAnimationDatabase m_screenAnimationDatabase = new();

    public ItemVisualDatabase GetItemVisualDatabase => App.DefinitionManager.GetItemVisualDatabase();

    public ScreenAnimationDatabase ScreenAnimationDatabase => m_screenAnimationDatabase;

    public CatStyleDatabase AdversaryCatStyleDatabase => Cats.AdversaryCatStyles;

    public CatStyleDatabase BaseCatStyleDatabase => Cats.BaseCatStyles;

    public CatStyleDatabase IdleCatStyleDatabase => Cats.IdleCatStyles;

    public CatStyleDatabase EventIdleCatStyleDatabase => Cats.EventIdleCatStyles;

    public ProgressionThemeDatabase ProgressionThemeDatabase => App.DefinitionManager.GetProgressionThemeDatabase();

    private static CatStyleDatabases Cats => App.DefinitionManager.GetCatStyleDatabases();

    public CurrencyVisualData? GetCurrrencyVisualDataByType(CurrencyType type) =>
        m_currencyVisualDatabase.CurrencyVisuals.Find(visual => visual.Type == type);

    /// <summary>The picture of a buff, a power or an event, or none.</summary>
    public Sprite? GetIconByID(string id) =>
        m_iconDatabase.Icons.Find(icon => icon.ID == id) is { } icon ? GetSprite(icon.Sprite) : null;

    /// <summary>The pages of the album.</summary>
    public List<StickerPage> StickerPages => m_stickerIconDatabase.Pages;

    public StickerVisual? GetStickerByID(string id) => m_stickerIconDatabase.GetStickerByID(id);

    /// <summary>The sprite of an art file as the tables name it.</summary>
    public Sprite GetSprite(string artFile) => Stage.Art.Get(PartyCoins.NameFor(Path.ChangeExtension(artFile, null)));

    /// <summary>The look of the player's cat. At a party it is the party's, unless the player's own is asked for.</summary>
    public CatStyle GetBaseCatStyle(bool forceBaseCat)
    {
        var own = ProfileManager.Instance?.PlayerProfile.ClickerProfileCatStyle.CatStyle;
        if ((forceBaseCat || ModeManager.Current != ModeType.EventMode) && !string.IsNullOrEmpty(own?.ID))
            return own;
        var party = !forceBaseCat && ModeManager.Current == ModeType.EventMode
            ? LimitedTimeEventsManager.Instance?.CurrentEvent?.Definition
            : null;
        return GetBaseCatStyle(party?.BaseCatStyleID ?? c_baseCatID);
    }

    /// <summary>The look of that id for the player's cat, or the first one.</summary>
    public CatStyle GetBaseCatStyle(string id) => BaseCatStyleDatabase.GetCatStyleByID(id) ?? BaseCatStyleDatabase[0];

    public List<CatStyle> GetIdleCatStyles() =>
        ModeManager.Current == ModeType.EventMode ? EventIdleCatStyleDatabase : IdleCatStyleDatabase;

    protected override void OnWake()
    {
        var folder = DefinitionManager.Folder;
        m_currencyVisualDatabase = DefinitionManager.Load<CurrencyVisualDatabase>(folder);
        m_iconDatabase = DefinitionManager.Load<IconDatabase>(folder);
        m_stickerIconDatabase = DefinitionManager.Load<StickerDatabase>(folder);
        m_screenAnimationDatabase = DefinitionManager.Load<ScreenAnimationDatabase>(folder);
    }
}
