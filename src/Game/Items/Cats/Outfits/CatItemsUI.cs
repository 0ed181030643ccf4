namespace CrumbClub.Game.Items;

/// <summary>The clothes of a cat on a screen, which wears what the screen tells it to.</summary>
public sealed class CatItemsUI : CatOutfit
{
    private bool m_itemsInitialized;

    /// <summary>Dresses the cat; the position in the list is the place.</summary>
    public void Initialize(IReadOnlyList<string> itemIDs, bool ignoreIfInitialized)
    {
        if (ignoreIfInitialized && m_itemsInitialized)
            return;
        for (var i = 0; i < itemIDs.Count; i++)
            EquipItem(itemIDs[i], (ItemType)i);
        m_itemsInitialized = true;
    }

    public override void Reset()
    {
        base.Reset();
        m_itemsInitialized = false;
    }
}
