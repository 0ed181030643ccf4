using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Lets players give their own cat other colours and markings. Leaving it keeps them.</summary>
public sealed class CatCreatorScreen : ScreenBase
{
    private const int c_coloursInARow = 6;
    private const int c_patternsInARow = 4;

    private static readonly CatColourStyle[] s_roles =
    [
        CatColourStyle.PrimaryColour, CatColourStyle.SecondaryColour, CatColourStyle.TertiaryColour,
        CatColourStyle.CheeckAndInnerEarColour
    ];

    /// <summary>The markings chosen on this screen; saved together with the rest of the look.</summary>
    private int m_pattern;

    /// <summary>The cat that is worked on.</summary>
    public CatVisualSetupUI? CatVisualBase { get; set; }

    /// <summary>The same on the tab of the patterns.</summary>
    public CatVisualSetupUI? CatOnTab { get; set; }

    public UberTabHandler? PatternTabHandler { get; set; }

    /// <summary>A page of colours for each role that can be changed.</summary>
    public List<UberTabHandler> ColourTabHandlers { get; } = [];

    /// <summary>The swatch on each role's tab, in its current colour.</summary>
    public List<Image> ColoursOnTabs { get; } = [];

    public UberButton? DoneButton { get; set; }

    private static CatStyleDatabases Looks => App.DefinitionManager.GetCatStyleDatabases();

    private static ClickerProfileCatStyle Own => ProfileManager.Instance!.PlayerProfile.ClickerProfileCatStyle;

    private CatStyle Style => CatVisualBase!.GetStyle!;

    public void SetColour(int tabIndex, Colour colour)
    {
        EngineLog.Info("SetColour");
        Style.SetColour(s_roles[tabIndex], colour);
        CatCreatorColourUI.Paint(ColoursOnTabs[tabIndex], colour);
        Show(Style);
    }

    /// <summary>Gives the cat other markings in the same colours; everything else starts anew.</summary>
    public void SetPattern(CatStyle pattern, int index)
    {
        var style = new CatStyle(Style.ID);
        style.SetPattern(pattern);
        foreach (var role in s_roles)
            style.SetColour(role, Style.GetColour(role));
        m_pattern = index;
        Show(style);
    }

    public override bool BackButtonPressed()
    {
        Style.ID = "BaseCat";
        Own.PopulateData(Style);
        Own.CatPattern = m_pattern;
        App.GameEventManager.CatStyleChanged(Style);
        ProfileManager.SaveProfile(instant: true);
        CloseScreen();
        return true;
    }

    protected override void AddEvents() => DoneButton!.OnButtonPressed += Leave;

    protected override void RemoveEvents() => DoneButton!.OnButtonPressed -= Leave;

    protected override void RefreshScreen()
    {
        SetBaseCatStyle();
        SetUpPatterns();
        SetUpColours();
    }

    private void Leave() => BackButtonPressed();

    private void SetBaseCatStyle()
    {
        // A copy: the look may be one of those that the game comes with.
        var style = VisualDatabasesManager.Instance!.GetBaseCatStyle(forceBaseCat: false).Copy();
        CatVisualBase!.SetCatStyle(style);
        CatOnTab!.SetCatStyle(style);
        m_pattern = Own.CatPattern;
    }

    private void SetUpPatterns()
    {
        var patterns = Looks.PatternTemplates;
        for (var i = 0; i < patterns.Count; i++)
        {
            var (x, y) = (32 + i % c_patternsInARow * 256, 26 + i / c_patternsInARow * 264);
            CatCreatorPatternUI.Create(PatternTabHandler!, x, y).Initialize(patterns[i], this, i);
        }
        var rows = (patterns.Count + c_patternsInARow - 1) / c_patternsInARow;
        PatternTabHandler!.Rect.PlaceFromTop(0, 0, Canvas.Width, 26 + rows * 264);
        if (!string.IsNullOrEmpty(Style.ID))
            PatternTabHandler.SetDefaultTab(Own.CatPattern);
    }

    private void SetUpColours()
    {
        var colours = Looks.CreatorColours;
        for (var role = 0; role < ColourTabHandlers.Count; role++)
        {
            var current = Style.GetColour(s_roles[role]);
            for (var i = 0; i < colours.Count; i++)
            {
                var (x, y) = (110 + i % c_coloursInARow * 172, 112 + i / c_coloursInARow * 178);
                CatCreatorColourUI.Create(ColourTabHandlers[role], x, y).Initialize(colours[i], this, role);
            }
            // No swatch is marked when the cat's colour isn't in the list.
            ColourTabHandlers[role].SetDefaultTab(colours.LastIndexOf(current));
            CatCreatorColourUI.Paint(ColoursOnTabs[role], current);
        }
    }

    private void Show(CatStyle style)
    {
        CatVisualBase!.SetCatStyle(style);
        CatOnTab!.SetCatStyle(style);
        Squash.Play(CatVisualBase.Object);
    }
}
