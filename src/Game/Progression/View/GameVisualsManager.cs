/*
 * Fills the scene with cats and keeps their looks in step with the game. Initialize sets up the
 * theme, creates the pool of hired cats once, and then seats the hired cats, the player's cat and
 * the rival. Afterwards bus events drive it: a purchase takes a cat from the pool and drops it
 * onto its seat, while prestige, removal or a change of mode returns the hired cats to the pool.
 * The list of active cats holds the hired ones now seated, and CatLocators must be filled before
 * the first of them is created.
 */
using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Seats the cats: the player's own, the hired ones in their rows, and the rival.</summary>
public sealed class GameVisualsManager : SingletonInstance<GameVisualsManager>
{
    private const string c_mainCatSortingLayer = "Default";
    private const int c_catsMadeInAdvance = 5;
    private const float c_arrivalSeconds = 0.4f;

    /// <summary>Start height of a new cat, outside the view at any position of the camera.</summary>
    private const float c_arrivalHeight = 16;

    /// <summary>
    /// One sorting layer for each wall; a seat's RowIndex picks from it, so that index must stay
    /// below Scenery.WallCount.
    /// </summary>
    private static readonly string[] s_sortingLayers =
        [.. Enumerable.Range(0, Scenery.WallCount).Select(row => $"CatRow{row}")];

    private readonly List<CatVisualSetup> m_activeCats = [];
    private PoolingSceneObjectSystem? m_catPool;

    public ThemeVisualsManager ThemeVisualsManager { get; set; } = null!;

    public CatVisualSetup MainCat { get; set; } = null!;

    public CatVisualSetup OpponentCat { get; set; } = null!;

    public CatVisualSetup FanTemplate { get; set; } = null!;

    /// <summary>A seat for each cat that can be hired, by its number.</summary>
    public List<CatLocator> CatLocators { get; } = [];

    public IReadOnlyList<CatVisualSetup> ActiveCats => m_activeCats;

    /// <summary>Builds or rebuilds the scenery and all cats.</summary>
    public void Initialize()
    {
        ThemeVisualsManager.Initialize();
        // The pool outlives rebuilds, and the seated cats go back to it before new ones are taken,
        // or a rebuild would seat them twice.
        m_catPool ??= new PoolingSceneObjectSystem(FanTemplate, Object, c_catsMadeInAdvance);
        RemoveIdleCats();
        SetupIdleCats();
        SetupMainCat();
        SetupAdversaryCat();
    }

    public void SetupIdleCats()
    {
        // Without an engine there are no hired cats, but the walls are still turned on.
        foreach (var generator in ClickerEngine.Instance?.BaseIdleGenerators ?? [])
            CreateCatFromGenerator(generator);
        ThemeVisualsManager.TurnOnWalls();
    }

    public CatVisualSetup CreateCatFromGenerator(IdleBaseGenerator generator) => CreateCat(generator.Definition.Index, generator);

    public void SetupMainCat()
    {
        if (VisualDatabasesManager.Instance is { } looks)
            ShowMainCat(looks.GetBaseCatStyle(false));
    }

    public void SetupAdversaryCat()
    {
        if (ProgressionThemeManager.Instance?.AdversaryStyle is { } style)
            OnCatAdversaryChanged(style);
    }

    /// <summary>Removes the hired cats and resets the food.</summary>
    public void ResetAll()
    {
        ThemeVisualsManager.ResetAll();
        RemoveIdleCats();
    }

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnIdleGeneratorPurchased += OnIdleGeneratorPurchased;
        bus.OnIdleGeneratorsRemoved += ResetAll;
        bus.OnPrestige += ResetAll;
        bus.OnCatAdversaryChanged += OnCatAdversaryChanged;
        bus.OnModeChangeGeneratorVisuals += OnModeChangeGeneratorVisuals;
        bus.OnCatStyleChanged += OnCatStyleChanged;
        bus.OnItemFanEquipped += OnItemFanChanged;
        bus.OnItemFanUnEquipped += OnItemFanChanged;
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnIdleGeneratorPurchased -= OnIdleGeneratorPurchased;
        bus.OnIdleGeneratorsRemoved -= ResetAll;
        bus.OnPrestige -= ResetAll;
        bus.OnCatAdversaryChanged -= OnCatAdversaryChanged;
        bus.OnModeChangeGeneratorVisuals -= OnModeChangeGeneratorVisuals;
        bus.OnCatStyleChanged -= OnCatStyleChanged;
        bus.OnItemFanEquipped -= OnItemFanChanged;
        bus.OnItemFanUnEquipped -= OnItemFanChanged;
    }

    protected override void OnStart()
    {
        // An existing pool means that Initialize has already been called, so the work is not done
        // twice.
        if (m_catPool is null)
            Initialize();
    }

    private static CatStyle FindStyle(int catIndex, IdleBaseGenerator generator)
    {
        var styles = VisualDatabasesManager.Instance!.GetIdleCatStyles();
        // In event mode the style is matched by ID, with the first as fallback. Otherwise the
        // cat's number is the index, held in range: with 10 styles, number 12 gets the style at
        // index 9.
        return ModeManager.Current == ModeType.EventMode
            ? styles.Find(style => style.ID == generator.GetCatID) ?? styles[0]
            : styles[Math.Clamp(catIndex, 0, styles.Count - 1)];
    }

    private CatVisualSetup CreateCat(int catIndex, IdleBaseGenerator generator)
    {
        var cat = (CatVisualSetup)m_catPool!.GetPoolable();
        // The definition's index serves directly as list position, so each generator needs a seat
        // at that position.
        var locator = CatLocators[catIndex];
        PositionCat(cat, locator);
        // Placed and dressed before it is activated, so a reused cat does not appear with its
        // former look or seat.
        cat.SetCatStyle(FindStyle(catIndex, generator), generator, s_sortingLayers[locator.RowIndex], ignoreItems: false);
        cat.Object.SetActive(true);
        m_activeCats.Add(cat);
        ThemeVisualsManager.TurnOnWalls();
        return cat;
    }

    private static void PositionCat(CatVisualSetup cat, CatLocator locator)
    {
        cat.Object.SetParent(locator.Object, keepWorldPlace: false);
        // LocalPosition is relative to the seat once the cat is its child, so zero is exactly on
        // the seat.
        cat.Transform.LocalPosition = Vector2.Zero;
    }

    private void RemoveIdleCats()
    {
        foreach (var cat in m_activeCats)
            m_catPool!.ReturnToPool(cat);
        m_activeCats.Clear();
    }

    private void OnIdleGeneratorPurchased(IdleBaseGenerator generator) =>
        StartSequence(Arrive(CreateCatFromGenerator(generator)));

    /// <summary>A newly hired cat drops onto its seat, as soon as no popup hides it.</summary>
    private static IEnumerator Arrive(CatVisualSetup cat)
    {
        // Lifted before the first wait, so the cat does not rest on its seat while a popup delays
        // the drop.
        Place(0);
        yield return null;
        yield return Wait.While(static () => SceneStateManager.Instance is { IsNestedPopupOpen: true });
        yield return cat.Stage.Motions.Play(cat, c_arrivalSeconds, Place, Easing.InQuad);
        cat.Get<CatFanAnimator>()?.Celebrate();

        // Way 0 puts the cat 16 above its seat, 0.25 puts it at 12, and 1 on the seat.
        void Place(float way) => cat.Transform.LocalPosition = new Vector2(0, c_arrivalHeight * (1 - way));
    }

    private void OnModeChangeGeneratorVisuals()
    {
        // The hired cats are removed before the generators are read again; the rival is left as it
        // is.
        ResetAll();
        SetupIdleCats();
        SetupMainCat();
    }

    private void OnCatAdversaryChanged(CatStyle style) =>
        OpponentCat.SetCatStyle(style, null, c_mainCatSortingLayer, ignoreItems: false);

    private void OnCatStyleChanged(CatStyle style)
    {
        // The cat keeps its old look until the new one has been drawn on other threads.
        MainCat.Get<CatDrawing>()!.DrawsAhead = true;
        ShowMainCat(style);
    }

    private void OnItemFanChanged(FanItem outfit, string fanID)
    {
        // Without a seated cat of that ID there is nothing to redraw.
        if (m_activeCats.Find(cat => cat.GeneratorID == fanID) is not { } cat)
            return;
        cat.CatItems!.Reset();
        cat.SetCatItemVisuals();
    }

    /// <summary>
    /// The cat is shown even without an engine, then with no generator.
    /// </summary>
    private void ShowMainCat(CatStyle style) => MainCat.SetCatStyle(
        style, ClickerEngine.Instance?.BaseClickerGenerator, c_mainCatSortingLayer, ignoreItems: false);
}
