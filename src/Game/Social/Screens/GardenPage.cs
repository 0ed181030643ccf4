using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Social;

/// <summary>Two shelves of pots in a glass house.</summary>
internal sealed class GardenPage : Component
{
    private static readonly float[] s_columns = [198, 540, 882];
    private static readonly float[] s_rows = [930, 1386];

    private readonly List<PotUI> m_pots = [];
    private GardenStage m_stage = null!;
    private SeedsPopup m_seeds = null!;
    private HarvestPopup m_harvest = null!;
    private UberButton m_getSeeds = null!;
    private long m_shownSecond;

    public static GardenPage Create(SceneObject area, GardenStage stage, SceneObject popups)
    {
        var page = area.Add<GardenPage>();
        page.m_stage = stage;
        page.m_seeds = SeedsPopup.Create(popups);
        page.m_harvest = HarvestPopup.Create(popups);
        page.m_getSeeds = Kit.Button(area, 770, 678, 280, 92, "GetSeeds");
        page.m_getSeeds.Object.SetActive(SceneTable.Tabs.Contains(BottomBarButtonType.StoreTab));
        AddHouse(area);
        var nursery = Nursery.Create(area);
        foreach (var y in s_rows)
        {
            foreach (var x in s_columns)
                page.m_pots.Add(PotUI.Create(area, nursery, x, y));
        }
        return page;
    }

    /// <summary>Whether something is ripe, or a seed waits for a free pot.</summary>
    public bool HasWork()
    {
        var wallet = ProfileManager.Instance!.Wallet;
        return Garden.Exists && (Garden.Instance.HasPlantToHarvest()
            || (Garden.Instance.HasEmptySlot() && Enumerable.Range(0, 4).Any(seeds => wallet.GetCurrency(CurrencyType.SeedType1 + seeds).Value >= 1)));
    }

    /// <summary>Leads to where seeds are sold.</summary>
    public static void OpenShop() => StoreScreen.Instance?.StorePopup.GoTo(CurrencyType.SeedType1);

    protected override void OnEnable()
    {
        m_getSeeds.OnButtonPressed += OpenShop;
        for (var i = 0; i < m_pots.Count; i++)
        {
            m_pots[i].Pressed += Tend;
            m_pots[i].Object.SetActive(i < Garden.Instance.Slots.Count);
            if (i < Garden.Instance.Slots.Count)
                m_pots[i].Show(Garden.Instance.Slots[i]);
        }
    }

    protected override void OnDisable()
    {
        m_getSeeds.OnButtonPressed -= OpenShop;
        foreach (var pot in m_pots)
            pot.Pressed -= Tend;
    }

    protected override void OnUpdate()
    {
        if (m_shownSecond == ClubClock.Now)
            return;
        m_shownSecond = ClubClock.Now;
        RefreshPots();
    }

    private void RefreshPots()
    {
        foreach (var pot in m_pots)
        {
            if (pot.Object.ActiveSelf)
                pot.Refresh();
        }
    }

    private void Tend(PotUI pot)
    {
        var garden = Garden.Instance;
        if (pot.Slot.IsEmpty)
            m_seeds.Open(pot.Slot, OnPlanted);
        else if (pot.Slot.IsGrown && garden.Harvest(pot.Slot) is { } harvest)
            m_harvest.Open(harvest);
        else if (garden.Water(pot.Slot))
            m_stage.Pour();
        RefreshPots();
    }

    private void OnPlanted()
    {
        m_stage.Cheer();
        RefreshPots();
    }

    private static void AddHouse(SceneObject area)
    {
        var wall = Kit.Area(area, 0, 806, Canvas.Width, 1114, "Wall").Add<Image>();
        wall.IsRaycastTarget = false;
        var light = wall.Object.Add<GradientEffect>();
        (light.From, light.To) = (Colour.Html("#EAF5D0"), Colour.Html("#D9F0F2"));
        foreach (var x in new[] { 364f, 706f })
        {
            var post = Kit.Area(area, x, 806, 10, 1114, "Post").Add<Image>();
            (post.Colour, post.IsRaycastTarget) = (Colour.White.WithAlpha(0.7f), false);
        }
        foreach (var y in new[] { 1046f, 1502f })
        {
            var shadow = Kit.Area(area, 0, y + 70, Canvas.Width, 44, "Shadow").Add<Image>();
            (shadow.Colour, shadow.IsRaycastTarget) = (Colour.Html("#8A5A3C").WithAlpha(0.14f), false);
            Kit.Picture(area, 0, y, Canvas.Width, 80, "ui/garden_plank").PreservesAspect = false;
        }
    }
}
