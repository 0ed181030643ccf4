using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Store;

/// <summary>Three pieces of clothing on sale. Any page can have a panel like it, for any of the shelves.</summary>
public sealed class FOMOStoreUI : Component
{
    private readonly List<PieceOnSale> m_tiles = [];
    private FOMOStoreManager? m_shelf;

    /// <summary>An empty panel, as wide as a page.</summary>
    /// <param name="parent">What it stands on.</param>
    /// <param name="x">Like y its upper left corner.</param>
    /// <param name="lesson">What lessons call the buttons, without their numbers.</param>
    public static FOMOStoreUI Create(SceneObject parent, float x, float y, string lesson = "")
    {
        var panel = Kit.Area(parent, x, y, ShopParts.Width, PieceOnSale.Height, "Pieces").Add<FOMOStoreUI>();
        for (var slot = 0; slot < FOMOStoreManager.Slots; slot++)
        {
            var tile = PieceOnSale.Create(panel.Object, ShopParts.TileX(slot), 0);
            if (lesson.Length > 0)
            {
                Kit.Teach(tile.BuyButton, $"{lesson}{slot}");
                tile.BuyButton.TutorialButtonID!.Card = tile.Rect;
            }

            panel.m_tiles.Add(tile);
        }

        return panel;
    }

    /// <summary>Shows a shelf from now on.</summary>
    public void Initialize(FOMOStoreManager shelf)
    {
        OnDisable();
        m_shelf = shelf;
        if (IsActiveAndEnabled)
            OnEnable();
    }

    /// <summary>The popup that celebrates a bought piece. Several panels can share it.</summary>
    public ProgressionRewardCelebrationPopup? Celebration { get; set; }

    protected override void OnEnable()
    {
        if (m_shelf is null)
            return;
        m_shelf.Changed += Refresh;
        Refresh();
    }

    protected override void OnDisable()
    {
        if (m_shelf is not null)
            m_shelf.Changed -= Refresh;
    }

    private void Refresh()
    {
        for (var slot = 0; slot < m_tiles.Count; slot++)
            m_tiles[slot].Show(m_shelf!, slot, Celebration);
    }
}
