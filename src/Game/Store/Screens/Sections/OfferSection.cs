namespace CrumbClub.Game.Store;

/// <summary>A card for each offer that runs.</summary>
internal sealed class OfferSection : ShopSection
{
    private const float c_gap = 24;

    private readonly List<OfferCard> m_cards = [];

    public override bool IsOpen => !IsAtParty && Store.OfferManager.Running.Any();

    public override void Refresh()
    {
        var offers = Store.OfferManager.Running.ToList();
        while (m_cards.Count < offers.Count)
            m_cards.Add(OfferCard.Create(Object, m_cards.Count * (OfferCard.Height + c_gap)));
        for (var i = 0; i < m_cards.Count; i++)
        {
            m_cards[i].Object.SetActive(i < offers.Count);
            if (i < offers.Count)
                m_cards[i].Show(offers[i]);
        }

        Height = Math.Max(1, offers.Count) * (OfferCard.Height + c_gap) - c_gap;
    }

    protected override void Build() => Height = OfferCard.Height;
}
