using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Shows the coins that lie on the table, each stack on a spot of its side.</summary>
public sealed class CoinStackVisualManager : SingletonInstance<CoinStackVisualManager>
{
    private const int c_stacksMadeInAdvance = 14;
    private const float c_landingSeconds = 0.32f;
    private const float c_landingHeight = 1.6f;

    /// <summary>A pile around its spot, with a little room for the finger.</summary>
    private static readonly Rect s_pile = new(-0.8f, -0.5f, 1.6f, 1.3f);
    private static readonly Rect s_highPile = new(-1, -0.5f, 2, 1.75f);

    private readonly List<CoinStackVisual> m_activeCoinStackVisuals = [];
    private PoolingSceneObjectSystem? m_coinStackPool;

    public CoinStackVisual CoinStackVisualTemplate { get; set; } = null!;

    /// <summary>At least seven for each side.</summary>
    public List<CoinStackVisualLocator> CoinStackLocators { get; } = [];

    public IReadOnlyList<CoinStackVisual> ActiveCoinStackVisuals => m_activeCoinStackVisuals;

    /// <summary>The part of the world that a side's piles take up; none without piles.</summary>
    public Rect? AreaOf(int section)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var locator in CoinStackLocators)
        {
            if (locator.Section != section || locator.CoinStackVisual is not { } visual)
                continue;
            var pile = visual.CoinStack is { CoinStackSize: > 1 } ? s_highPile : s_pile;
            min = Vector2.Min(min, locator.Transform.Position + pile.Min);
            max = Vector2.Max(max, locator.Transform.Position + pile.Max);
        }
        return min.X > max.X ? null : new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnCoinStackSpawned += OnCoinStackSpawned;
        bus.OnCoinStackSizeIncreased += OnCoinStackSizeIncreased;
        bus.OnCoinStackClaimed += OnCoinStackClaimed;
        m_coinStackPool ??= new PoolingSceneObjectSystem(CoinStackVisualTemplate, Object, c_stacksMadeInAdvance);
        foreach (var stack in CoinStackManager.Instance?.CoinStacks ?? [])
            OnCoinStackSpawned(stack);
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnCoinStackSpawned -= OnCoinStackSpawned;
        bus.OnCoinStackSizeIncreased -= OnCoinStackSizeIncreased;
        bus.OnCoinStackClaimed -= OnCoinStackClaimed;
    }

    private void OnCoinStackSpawned(CoinStack stack)
    {
        if (Find(stack) is not null || GetEmptyLocator(stack.CoinStackSection) is not { } locator)
            return;
        var visual = (CoinStackVisual)m_coinStackPool!.GetPoolable();
        locator.SetCoinStackVisual(visual);
        visual.Initialize(stack, locator);
        m_activeCoinStackVisuals.Add(visual);
        stack.Place = locator.Transform;
        Land(visual, locator.Transform.Position);
    }

    private void OnCoinStackSizeIncreased(CoinStack stack) => Find(stack)?.SetCoinStackSize();

    private void OnCoinStackClaimed(CoinStack stack)
    {
        if (Find(stack) is not { } visual)
            return;
        CoinStackLocators.Find(locator => locator.CoinStackVisual == visual)?.SetCoinStackVisual(null);
        m_activeCoinStackVisuals.Remove(visual);
        m_coinStackPool!.ReturnToPool(visual);
    }

    private CoinStackVisualLocator? GetEmptyLocator(int section) =>
        CoinStackLocators.Find(locator => locator.Section == section && locator.CoinStackVisual is null);

    private CoinStackVisual? Find(CoinStack stack) =>
        m_activeCoinStackVisuals.Find(visual => ReferenceEquals(visual.CoinStack, stack));

    private void Land(CoinStackVisual visual, Vector2 place)
    {
        var stack = visual.CoinStack;
        Stage.Motions.Play(
            visual, c_landingSeconds,
            way =>
            {
                // If the stack was collected during its fall, the pooled visual may already show another one.
                if (ReferenceEquals(visual.CoinStack, stack))
                    visual.Transform.Position = place + new Vector2(0, c_landingHeight * (1 - way));
            },
            Easing.OutBounce);
    }
}
