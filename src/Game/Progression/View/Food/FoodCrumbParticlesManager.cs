/*
 * Takes bursts of crumbs from a pool and tints each with a random colour from the current food's
 * gradient. The player's instance listens for click generation and for changes of the food's
 * state, while a rival's instance does not subscribe and relies on calls to SpawnParticle, as
 * OpponentCat makes them. The pool is made in OnStart, so bites before that give no crumbs.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Throws crumbs in the food's colours: with every bite of the player's cat, or of the rival.</summary>
public sealed class FoodCrumbParticlesManager : Component
{
    private const int c_burstsMadeInAdvance = 5;

    private PoolingParticleSystem? m_particlePool;
    private Gradient m_colours = new(Colour.White);
    private FoodItem? m_colouredFor;

    public ThemeVisualsManager ThemeVisualsManager { get; set; } = null!;

    public bool IsOpponent { get; set; }

    public ParticleSystem ParticleSystem { get; set; } = null!;

    public FoodItemVisual? GetCurrentItem => ThemeVisualsManager.CurrentFoodItem;

    public void SpawnParticle()
    {
        if (m_particlePool is null || GetCurrentItem is not { } item)
            return;
        // The gradient is rebuilt only when the food changes. A food without crumb colours keeps
        // the previous gradient, which is white at first.
        if (!ReferenceEquals(m_colouredFor, item.Food) && item.Food.CrumbColours.Count > 0)
            m_colours = new Gradient([.. item.Food.CrumbColours]);
        m_colouredFor = item.Food;
        m_particlePool.SpawnParticleSystem().StartColour = m_colours.Evaluate(Stage.Random.NextSingle());
    }

    protected override void OnEnable()
    {
        if (IsOpponent)
            return;
        App.GameEventManager.OnGenerated += OnGenerated;
        App.GameEventManager.OnFoodItemStateChanged += OnFoodItemStateChanged;
    }

    protected override void OnDisable()
    {
        // Removing a handler that was never added does nothing, so the rival's instance needs no
        // check here.
        App.GameEventManager.OnGenerated -= OnGenerated;
        App.GameEventManager.OnFoodItemStateChanged -= OnFoodItemStateChanged;
    }

    protected override void OnStart() => m_particlePool = new PoolingParticleSystem(ParticleSystem, c_burstsMadeInAdvance);

    private void OnGenerated(BaseGenerator generator, bool isCrit, double multiplier, GenerateType generateType)
    {
        if (generator is ClickerBaseGenerator)
            SpawnParticle();
    }

    private void OnFoodItemStateChanged(FoodItem item) => SpawnParticle();
}
