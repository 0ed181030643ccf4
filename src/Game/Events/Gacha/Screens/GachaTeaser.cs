using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Cats like the player's own that change into another outfit from the bowls each second.</summary>
internal sealed class GachaTeaser : Component
{
    private const float c_carrotOutfitRefreshTime = 1;
    private const float c_squashSeconds = 0.22f;

    private readonly List<CatVisualSetupUI> m_cats = [];
    private readonly List<string> m_potentialItems = [];
    private CatVisualSetupUI m_eventCat = null!;
    private Gacha? m_box;

    /// <summary>The first change comes at once.</summary>
    private float m_currentCarrotOutfitRefreshTime = 10;

    private string m_currentlyCarrottingID = "";

    private static ItemFanDatabase Outfits => App.DefinitionManager.GetItemFanDatabase();

    public static GachaTeaser Create(SceneObject window)
    {
        var teaser = Kit.Fill(window, "Cats").Add<GachaTeaser>();
        foreach (var (x, feet, height) in ((float, float, float)[])[(76, 814, 326), (900, 814, 336), (786, 876, 372)])
            teaser.m_cats.Add(Seat(x, feet, height));
        teaser.m_eventCat = Seat(230, 876, 452);
        return teaser;

        CatVisualSetupUI Seat(float x, float feet, float height)
        {
            var cat = ScreenCats.Seat(teaser.Object, x, feet, height * ScreenCats.WidthOfHeight, CatClips.Joy);
            cat.Get<CatDrawing>()!.DrawsAhead = true;
            return cat;
        }
    }

    /// <summary>Shows the prizes of a party, if the bowls hold any, and else all kinds of outfits.</summary>
    public void SetupCats(Gacha box)
    {
        m_box = box;
        // Trophies won since the last draw may have unlocked more prizes.
        box.CalculateOdds();
        m_eventCat.SetCatStyle(generator: null, forceBaseCat: true);
        foreach (var cat in m_cats)
            cat.SetCatStyle(generator: null, forceBaseCat: true);
        if (box.IsEventGacha)
        {
            m_eventCat.ResetItems();
            foreach (var item in box.EventItems.Select(static entry => entry.GetItemDefinition).OfType<ItemDefinition>())
                m_eventCat.SetCatItem(item);
        }

        GetPotentialItems();
    }

    protected override void OnUpdate()
    {
        m_currentCarrotOutfitRefreshTime += Stage.Time.Delta;
        if (m_currentCarrotOutfitRefreshTime < c_carrotOutfitRefreshTime)
            return;
        m_currentCarrotOutfitRefreshTime = 0;
        CarrotOutfit();
    }

    private void GetPotentialItems()
    {
        m_potentialItems.Clear();
        m_potentialItems.AddRange((m_box?.GachaPoolAvailableList ?? [])
            .Where(static entry => !entry.IsEventDefinition)
            .Select(static entry => entry.GetItemDefinition?.FanItemID ?? "")
            .Where(static id => id.Length > 0)
            .Distinct());
    }

    private void CarrotOutfit()
    {
        if (m_potentialItems.Count <= m_cats.Count + 1)
            GetPotentialItems();
        m_potentialItems.Remove(m_currentlyCarrottingID);
        UtilList.ShuffleForN(m_potentialItems, m_cats.Count + 1);
        if (m_potentialItems.Count == 0)
            return;
        if (m_box is { IsEventGacha: false })
        {
            m_currentlyCarrottingID = m_potentialItems[0];
            Dress(m_eventCat, m_currentlyCarrottingID);
        }

        for (var i = 0; i < m_cats.Count; i++)
            Dress(m_cats[i], m_potentialItems[Math.Min(i + 1, m_potentialItems.Count - 1)]);
    }

    private void Dress(CatVisualSetupUI cat, string outfitID)
    {
        if (Outfits.GetDefinitionByID(outfitID) is not { } outfit)
            return;
        cat.ResetItems();
        foreach (var item in outfit.RequiredItemDefinitions)
            cat.SetCatItem(item);
        Stage.Motions.Play(cat, c_squashSeconds, way => cat.Transform.LocalScale =
            new Vector2(1 + 0.06f * MathF.Sin(way * MathF.PI), 1 - 0.06f * MathF.Sin(way * MathF.PI)), Easing.Linear);
    }
}
