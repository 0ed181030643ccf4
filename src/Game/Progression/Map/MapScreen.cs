/*
 * Shows the page of districts that holds the next unclaimed reward, and animates the step when one
 * is claimed. Refresh events only mark the map stale; OnUpdate runs UpdateMap once no popup covers
 * it. UpdateMap asks the managers for threshold and page, then either builds a new page and turns
 * to it or sends stars along the road, and finally gives the segments their state. A press on a
 * prize comes back from MapSegment through OnRewardButtonPressed, which opens the fitting popup.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>The map: a road through the districts with five rewards a page.</summary>
public sealed class MapScreen : ScreenBase
{
    private const float c_turnSeconds = 0.7f;
    private const float c_walkSeconds = 1.1f;
    private const float c_pageHeight = Canvas.Height - MapPage.Top;
    private const int c_stars = 5;
    private const float c_starSize = 56;

    private readonly List<MapSegment> m_mapSegments = [];
    private SceneObject? m_page;
    /// <summary>
    /// The unclaimed threshold seen by the last UpdateMap; a higher one now means that a reward was
    /// claimed since.
    /// </summary>
    private double m_nextThreshold;
    private bool m_isStale;

    public static MapScreen? Instance => ScreenInstance<MapScreen>.Current;

    public SceneObject PageParent { get; set; } = null!;

    public ProgressionRewardScreen ProgressionRewardScreen { get; set; } = null!;

    public ProgressionCurrencyRewardPopup ProgressionCurrencyRewardPopup { get; set; } = null!;

    public TowerScreen TowerScreen { get; set; } = null!;

    public UberButton TowerButton { get; set; } = null!;

    /// <summary>From the last place of the page to the first.</summary>
    public IReadOnlyList<MapSegment> MapSegments => m_mapSegments;

    private bool IsCovered =>
        ProgressionRewardScreen.IsOpen() || ProgressionCurrencyRewardPopup.IsOpen() || TowerScreen.IsOpen();

    public void OnRewardButtonPressed(RewardDefinition reward)
    {
        if (ProgressionRewardManager.Instance!.GetNextAvailableRewardDefinition() is null)
            return;
        // CurrencyType.Count as primary type means a reward without currency, which has its own
        // screen; the popup pays the others.
        if (reward.GetPrimaryType() == CurrencyType.Count)
            ProgressionRewardScreen.OpenScreen();
        else
            ProgressionCurrencyRewardPopup.OpenScreen(reward);
        RefreshMap();
    }

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void OnWake() => ScreenInstance<MapScreen>.Set(this);

    protected override void AddEvents()
    {
        App.UIEventManager.OnWorldProgressionUIRefresh += RefreshMap;
        TowerButton.OnButtonPressed += TowerScreen.OpenScreen;
    }

    protected override void RemoveEvents()
    {
        App.UIEventManager.OnWorldProgressionUIRefresh -= RefreshMap;
        TowerButton.OnButtonPressed -= TowerScreen.OpenScreen;
    }

    protected override void RefreshScreen() => UpdateMap();

    protected override void OnUpdate()
    {
        // Wait until no popup covers the map, so that the player sees the change.
        if (m_isStale && !IsCovered)
            UpdateMap();
    }

    private void RefreshMap() => m_isStale = true;

    private void UpdateMap()
    {
        m_isStale = false;
        var next = ProgressionRewardManager.Instance!.GetCurrentUnclaimedRewardThreshold();
        // Must be compared before m_nextThreshold is overwritten. On the first draw there is no
        // page yet, so nothing counts as claimed.
        var hasClaimed = m_page != null && next > m_nextThreshold;
        m_nextThreshold = next;
        ProgressionThemeManager.Instance!.GetMapProgressionThemes(out var themes, out var thresholds, out var rewards);
        // Segments are stored from last to first, so the last one carries the page's first
        // threshold; if they differ, the page has changed.
        if (m_mapSegments.Count == 0 || m_mapSegments[^1].Threshold != thresholds.FirstOrDefault())
        {
            var before = m_page;
            // Must come before SetMapSegments, which empties the list: the old page leaves with
            // its rewards shown as claimed.
            m_mapSegments.ForEach(static segment => segment.SetClaimedState());
            SetMapSegments(themes, thresholds, rewards);
            if (before != null)
                TurnPage(before);
        }
        else if (hasClaimed)
        {
            // A segment's index is also its strip, and strip + 1 lies one place below. If the next
            // reward has index 2, the stars run from plate 3 to plate 2. If it is not found, -1 +
            // 1 gives 0 and WalkOn does nothing.
            WalkOn(m_mapSegments.FindIndex(segment => segment.Threshold == next) + 1);
        }

        var progression = WorldProgressionManager.Instance!.CurrentProgressionData;
        foreach (var segment in m_mapSegments)
            segment.UpdateSegment(progression, next);
    }

    private void SetMapSegments(
        List<ProgressionTheme?> themes, List<double> thresholds, List<RewardDefinition?> rewards)
    {
        m_mapSegments.Clear();
        m_page = Kit.Fill(PageParent, "Page");
        var scenery = Kit.Fill(m_page, "Scenery");
        var road = Kit.Fill(m_page, "Road");
        var places = Kit.Fill(m_page, "Places");
        // The lists start with the lowest place, while strip 0 is the uppermost: with five themes,
        // index 4 becomes strip 0 and index 0 becomes strip 4.
        for (var i = themes.Count - 1; i >= 0; i--)
        {
            var strip = m_mapSegments.Count;
            MapPage.AddStrip(scenery, strip, themes[i]);
            MapPage.AddRoad(road, strip);
            var plate = MapPage.Place(strip);
            var segment = MapSegment.Create(places, plate.X, plate.Y);
            segment.Initialize(thresholds[i], this, rewards[i]!);
            m_mapSegments.Add(segment);
        }
        // Each strip brought the road that leaves it upwards; this extra one enters the lowest
        // strip from below.
        MapPage.AddRoad(road, themes.Count);
    }

    /// <summary>The next page comes down from above.</summary>
    private void TurnPage(SceneObject before)
    {
        AudioManager.PlayOneShot("rewards/district");
        var page = m_page!;
        Stage.Motions.Play(page, c_turnSeconds, way =>
        {
            // Anchored y grows upwards: the new page moves from +c_pageHeight to 0 while the old
            // one moves from 0 to -c_pageHeight.
            page.Rect.AnchoredPosition = new Vector2(0, c_pageHeight * (1 - way));
            before.Rect.AnchoredPosition = new Vector2(0, -c_pageHeight * way);
        }, Easing.InOutSine).Then(before.Destroy);
    }

    /// <summary>Stars run along the road to the next reward.</summary>
    private void WalkOn(int strip)
    {
        if (strip <= 0)
            return;
        AudioManager.PlayOneShot("ui/sparkle");
        var road = m_page!.Find("Road")!;
        for (var i = 0; i < c_stars; i++)
        {
            var star = Kit.Icon(road, 0, 0, c_starSize, "icon_star");
            // The delays are 0, 0.1, 0.2, 0.3 and 0.4. Doubling what remains lets each star travel
            // for half of the motion, so the last one moves from way 0.4 to 0.9.
            var delay = 0.5f * i / c_stars;
            Stage.Motions.Play(star, c_walkSeconds, way =>
            {
                var place = MapPage.RoadAt(strip, Math.Clamp((way - delay) * 2, 0, 1));
                star.Rect.AnchoredPosition = new Vector2(place.X, -place.Y);
            }, Easing.Linear).Then(star.Object.Destroy);
        }
    }
}
