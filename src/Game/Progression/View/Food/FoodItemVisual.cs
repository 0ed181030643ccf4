/*
 * Shows a food as a series of drawings, one active at a time, from whole to eaten. CreateTemplate
 * builds the inactive template; on a copy, Initialize picks the drawing and then activates the
 * object. From there bus events feed the share eaten into ShowShare, and SetState switches the
 * drawings. The rival's food follows the boss timer, the player's follows normal progress and boss
 * progress. ResetReadyForReuse hides everything again for the pool.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>A food on its plate. It shows how far it has been eaten: by the player, or by the rival.</summary>
public sealed class FoodItemVisual : ItemPoolableObject
{
    private const int c_whole = 0;

    private readonly List<SceneObject> m_itemStates = [];
    /// <summary>
    /// Index of the drawing on show, or -1 for none, so that the next SetState shows a drawing even
    /// if its index is 0.
    /// </summary>
    private int m_currentState = -1;

    public FoodItem Food { get; private set; } = new();

    public override string ID => Food.ID;

    /// <summary>Set it only while the object is inactive.</summary>
    public bool IsOpponentFood { get; private set; }

    public FoodItemAnimation? FoodItemAnimation { get; private set; }

    public int CurrentState => m_currentState;

    /// <summary>
    /// Counts the steps between drawings, one fewer than the drawings. It is a double so that
    /// ShowShare divides without rounding.
    /// </summary>
    public double GetNumberOfItemState => m_itemStates.Count - 1;

    /// <summary>The inactive template from which the pool copies this food.</summary>
    public static FoodItemVisual CreateTemplate(FoodItem food, SceneObject parent)
    {
        var root = Scenery.New(food.ID, parent);
        root.SetActive(false);
        var visual = root.Add<FoodItemVisual>();
        visual.Food = food;
        var plate = Scenery.New("Plate", root);
        foreach (var drawing in food.ItemStates)
        {
            var state = Scenery.New(drawing, plate);
            state.SetActive(false);
            var sprite = state.Add<SpriteRenderer>();
            sprite.Sprite = parent.Stage.Art.Get(Drawings.Name(drawing), detail: Drawings.FoodDetail);
            sprite.Pivot = Drawings.s_plate;
            sprite.SortingOrder = Drawings.FoodOrder;
            visual.m_itemStates.Add(state);
        }

        visual.FoodItemAnimation = root.Add<FoodItemAnimation>();
        visual.FoodItemAnimation.ScaleParent = plate;
        visual.FoodItemAnimation.FoodItem = visual;
        // Beckon fetches this component without a null check, so a food has to carry it from the
        // start.
        root.Add<Hopping>().Enabled = false;
        return visual;
    }

    public void SetIsOpponentsFood(bool isOpponentFood) => IsOpponentFood = isOpponentFood;

    /// <summary>Shows the right state and appears.</summary>
    public override void Initialize()
    {
        var world = WorldProgressionManager.Instance;
        if (App.GameStateManager.IsVersingBoss && world?.BossProgression is { } boss)
            ProgressItemBoss(boss);
        else if (world is not null)
            ProgressItem(world.CurrentProgressionData);
        else
            SetState(c_whole);
        // Activated only after the drawing is chosen; this runs OnEnable, which reads
        // IsOpponentFood to choose its events.
        Object.SetActive(true);
        Beckon(world?.CurrentProgressionData);
    }

    public override void ResetReadyForReuse()
    {
        m_currentState = -1;
        foreach (var state in m_itemStates)
            state.SetActive(false);
        Object.SetActive(false);
    }

    public void ProgressItem(ProgressionData progression)
    {
        ShowShare(progression.GetSubNodeProgressionPercentage());
        Beckon(progression);
    }

    public void ProgressItemBoss(BossProgression boss) => ShowShare(boss.GetProgressionPercentage);

    /// <summary>The rival's food shrinks with the time that is left.</summary>
    public void ProgressOpponentFoodItem(BossProgression boss) => ShowShare(1 - boss.GetBossTimePercentage);

    public void SetState(int index)
    {
        // Shares below 0 or above 1 end at the first or last drawing.
        index = Math.Clamp(index, 0, Math.Max(m_itemStates.Count - 1, 0));
        if (index == m_currentState || m_itemStates.Count == 0)
            return;
        if (m_currentState >= 0)
            m_itemStates[m_currentState].SetActive(false);
        m_currentState = index;
        m_itemStates[index].SetActive(true);
        // Reports a bitten state of the player's food, which throws crumbs. Opening a half-eaten
        // food raises it too, as the state then goes from -1 to, say, 2.
        if (index > c_whole && !IsOpponentFood)
            App.GameEventManager.FoodItemStateChanged(Food);
    }

    protected override void OnCloned()
    {
        m_currentState = -1;
        IsOpponentFood = false;
        foreach (var state in m_itemStates)
            state.SetActive(false);
    }

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        if (IsOpponentFood)
        {
            bus.OnBossTimerChanged += ProgressOpponentFoodItem;
            return;
        }
        bus.OnProgressionMade += ProgressItem;
        bus.OnBossProgressionMade += ProgressItemBoss;
        bus.OnBossReady += ProgressItemBoss;
    }

    protected override void OnDisable()
    {
        // Drops both sets of handlers, whichever OnEnable added; removing an absent one has no
        // effect.
        var bus = App.GameEventManager;
        bus.OnBossTimerChanged -= ProgressOpponentFoodItem;
        bus.OnProgressionMade -= ProgressItem;
        bus.OnBossProgressionMade -= ProgressItemBoss;
        bus.OnBossReady -= ProgressItemBoss;
    }

    /// <summary>The very first food hops until it is bitten, so that new players see what to press.</summary>
    private void Beckon(ProgressionData? progression) =>
        Object.Get<Hopping>()!.Enabled = !IsOpponentFood && progression is { WorldProgression: 0, Node: 0, SubNode: 0 };

    private void ShowShare(double eaten)
    {
        // With 5 drawings there are 4 steps of 0.25, so 0.6 eaten gives 2.4 and shows index 2, and
        // the last drawing appears only at 1. With a single drawing the step is infinite and the
        // index 0.
        if (m_itemStates.Count > 0)
            SetState((int)(eaten / (1 / GetNumberOfItemState)));
    }
}
