using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>A free spot on the table for a pile of coins.</summary>
public sealed class CoinStackVisualLocator : Component
{
    /// <summary>The side of the table.</summary>
    public int Section { get; set; }

    /// <summary>Nearer spots lie over farther ones.</summary>
    public int SortOrderOffset { get; set; }

    /// <summary>The pile that stands here, if there is one.</summary>
    public CoinStackVisual? CoinStackVisual { get; private set; }

    public void SetCoinStackVisual(CoinStackVisual? visual) => CoinStackVisual = visual;
}
