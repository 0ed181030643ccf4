using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>A pile of coins on the table.</summary>
public sealed class CoinStackVisual : PoolableObject
{
    private const int c_sortOrderBase = 10;

    private int m_size = -1;
    private bool m_isOfParty;

    /// <summary>The piles to choose from, the smallest first.</summary>
    public List<SceneObject> CoinStackSizes { get; } = [];

    /// <summary>One for each size.</summary>
    public List<SpriteRenderer> SpriteRenderers { get; } = [];

    public List<ParticleSystem> ParticleSystems { get; } = [];

    public CoinStack? CoinStack { get; private set; }

    public void Initialize(CoinStack stack, CoinStackVisualLocator locator)
    {
        CoinStack = stack;
        SetCoins(ModeManager.Current == ModeType.EventMode);
        SetCoinStackSize();
        SetSortOrder(locator);
        Transform.Position = locator.Transform.Position;
        Object.SetActive(true);
    }

    public void SetCoinStackSize()
    {
        var size = Math.Min(CoinStack!.CoinStackSize, CoinStackSizes.Count - 1);
        if (size == m_size)
            return;
        if (m_size >= 0)
            CoinStackSizes[m_size].SetActive(false);
        m_size = size;
        CoinStackSizes[size].SetActive(true);
    }

    public override void ResetReadyForReuse()
    {
        if (m_size >= 0)
            CoinStackSizes[m_size].SetActive(false);
        m_size = -1;
        CoinStack = null;
        Object.SetActive(false);
    }

    private void SetCoins(bool isOfParty)
    {
        if (m_isOfParty == isOfParty)
            return;
        m_isOfParty = isOfParty;
        for (var size = 0; size < SpriteRenderers.Count; size++)
            SpriteRenderers[size].Sprite = Stage.Art.Get(CoinTable.DrawingOf(size, isOfParty));
    }

    private void SetSortOrder(CoinStackVisualLocator locator)
    {
        var order = c_sortOrderBase + locator.SortOrderOffset;
        foreach (var sprite in SpriteRenderers)
            sprite.SortingOrder = order;
        foreach (var particles in ParticleSystems)
            particles.SortingOrder = order + 1;
    }
}
