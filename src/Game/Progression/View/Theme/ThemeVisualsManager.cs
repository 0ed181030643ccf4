using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>Shows the district: its sky, town, walls and table, and the food on the plate.</summary>
public sealed class ThemeVisualsManager : Component
{
    private const float c_servingSeconds = 0.3f;
    private const float c_servingHeight = 1.2f;
    private const string c_servingSound = "food/served";

    /// <summary>The sound of serving is skipped when the last food was served less than this ago.</summary>
    private const double c_leastSecondsBetweenSounds = 3;

    private readonly Dictionary<string, FoodItemVisual> m_foodTemplates = [];
    private PoolingFoodItemSystem? m_foodItemPool;
    private SceneObject? m_currentBacking;
    private double m_servedAt = double.MinValue;

    /// <summary>The colour behind the sky's gradient.</summary>
    internal ColourFill Sky { get; set; } = null!;

    /// <summary>Where the player's food stands.</summary>
    public SceneObject ItemLocator { get; set; } = null!;

    public ThemeVisualsWalls? CurrentThemeWalls { get; private set; }

    public FoodItemVisual? CurrentFoodItem { get; private set; }

    public static ProgressionTheme? CurrentTheme => ProgressionThemeManager.Instance?.CurrentTheme;

    public void Initialize()
    {
        m_foodItemPool ??= new PoolingFoodItemSystem(Object);
        SetSkybox(CurrentTheme);
        SetThemeBacking();
        SetFoodItem(ProgressionThemeManager.Instance?.CurrentFoodItem);
        TurnOffWalls();
    }

    public void SetFoodItem(FoodItem? food)
    {
        RemoveFoodItem(CurrentFoodItem);
        CurrentFoodItem = GetFoodItemByTemplate(food, ItemLocator);
        if (CurrentFoodItem is not { } served)
            return;
        served.SetIsOpponentsFood(false);
        served.Initialize();
        if (Stage.Time.Now - m_servedAt > c_leastSecondsBetweenSounds)
            AudioManager.PlayOneShot(c_servingSound);
        m_servedAt = Stage.Time.Now;
        Stage.Motions.Play(
            served, c_servingSeconds, way => served.Transform.LocalPosition = new Vector2(0, c_servingHeight * (1 - way)), Easing.OutBounce);
    }

    /// <summary>An inactive copy of that food from the pool, placed at the location.</summary>
    public FoodItemVisual? GetFoodItemByTemplate(FoodItem? food, SceneObject location)
    {
        if (food is null)
        {
            EngineLog.Error("There is no food to put on the table.");
            return null;
        }

        if (!m_foodTemplates.TryGetValue(food.ID, out var template))
            m_foodTemplates.Add(food.ID, template = FoodItemVisual.CreateTemplate(food, Object));
        var served = m_foodItemPool?.GetPooledItemObjectByTemplate(template, location);
        if (served is not null)
            served.Transform.LocalScale = Vector2.One;
        return served;
    }

    public void RemoveFoodItem(FoodItemVisual? food)
    {
        if (food != null)
            m_foodItemPool?.ReturnToPool(food);
    }

    public void TurnOnWalls() => CurrentThemeWalls?.TurnOnWalls();

    public void TurnOffWalls() => CurrentThemeWalls?.TurnOffWalls();

    public void SetSkybox(ProgressionTheme? theme)
    {
        if (theme is not null)
            Sky.Colour = theme.SkyboxTintColour;
    }

    public void SetThemeBacking()
    {
        var folder = ThemeFolders.Of(CurrentTheme);
        m_currentBacking?.DestroyNow();
        m_currentBacking = Scenery.BuildBacking(folder, Object);
        CurrentThemeWalls?.Object.DestroyNow();
        CurrentThemeWalls = Scenery.BuildWalls(folder, Object);
        TurnOnWalls();
        PrepareFoods();
    }

    public void ResetAll()
    {
        TurnOffWalls();
        RemoveFoodItem(CurrentFoodItem);
        CurrentFoodItem = null;
        SetFoodItem(ProgressionThemeManager.Instance?.CurrentFoodItem);
    }

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnFoodItemSpawned += SetFoodItem;
        bus.OnThemeChanged += OnThemeChanged;
        bus.OnModeChangeStarted += OnModeChangeStarted;
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnFoodItemSpawned -= SetFoodItem;
        bus.OnThemeChanged -= OnThemeChanged;
        bus.OnModeChangeStarted -= OnModeChangeStarted;
    }

    /// <summary>Draws the district's other foods in the background, so that none makes the game wait later.</summary>
    private void PrepareFoods()
    {
        var requests = new List<ArtRequest>();
        foreach (var food in App.DefinitionManager.GetFoodItemDatabase().FoodItems)
        {
            if (food.FoodTag == CurrentTheme?.FoodTag)
                requests.AddRange(food.ItemStates.Select(state => new ArtRequest(Drawings.Name(state), null, Drawings.FoodDetail)));
        }
        _ = Stage.Art.Prepare(requests);
    }

    /// <summary>Drops the last district's foods and their pool; the food on the table goes when the next is served.</summary>
    private void ForgetFoods()
    {
        foreach (var child in Object.Children)
        {
            if (child.Get<FoodItemVisual>() is not null)
                child.Destroy();
        }
        m_foodTemplates.Clear();
        m_foodItemPool = new PoolingFoodItemSystem(Object);
    }

    private void OnThemeChanged(ProgressionTheme theme)
    {
        ForgetFoods();
        SetSkybox(theme);
        SetThemeBacking();
        StartSequence(ForgetLastDistrict());
    }

    private IEnumerator ForgetLastDistrict()
    {
        // Until the next frame is drawn, the last one still references its textures.
        yield return null;
        yield return null;
        Stage.Art.TidySoon();
    }

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        if (mode is ModeType.MainMode or ModeType.EventMode)
            CurrentThemeWalls?.ResetIndex();
    }
}
