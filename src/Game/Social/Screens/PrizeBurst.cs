/*
 * Lets icons of a reward's main currency jump from one point to their places and bob there. Add
 * creates the icons, Show chooses their sprite and restarts the time, and OnUpdate works out each
 * position from the seconds since then. An icon and its place share an index.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>A handful of what a reward pays jumps out of something and floats over it.</summary>
internal sealed class PrizeBurst : Component
{
    private const float c_largest = 190;
    private const float c_smallest = 96;
    private const float c_jumpSeconds = 0.5f;
    private const float c_floatWay = 14;

    private readonly List<Image> m_icons = [];
    private Vector2[] m_places = [];
    private double m_shownAt;

    /// <param name="places">Where they float, seen from where they come from, the largest first.</param>
    public static PrizeBurst Add(SceneObject parent, float centreX, float centreY, params Vector2[] places)
    {
        var burst = Kit.Area(parent, centreX, centreY, 0, 0, "Prizes").Add<PrizeBurst>();
        burst.m_places = places;
        // Sizes fall evenly from first to last: three places give 190, 143 and 96.
        for (var i = 0; i < places.Length; i++)
            burst.m_icons.Add(Kit.Icon(burst.Object, 0, 0, float.Lerp(c_largest, c_smallest, i / (places.Length - 1f)), "currency_Soft"));
        return burst;
    }

    public void Show(RewardDefinition reward)
    {
        var type = reward.GetPrimaryTypeAllSoftTypesAsSoft();
        foreach (var icon in m_icons)
        {
            // CurrencyType.Count means that there is no currency to draw, so the icons are hidden.
            icon.Object.SetActive(type != CurrencyType.Count);
            if (type != CurrencyType.Count)
                icon.Sprite = UICurrencyValue.GetSprite(type, icon.Rect.Size.X);
        }
        m_shownAt = Stage.Time.Now;
    }

    protected override void OnUpdate()
    {
        var seconds = (float)(Stage.Time.Now - m_shownAt);
        // Starts fast and slows down: after 0.25 seconds it is 1 - 0.5³ = 0.875, and from 0.5 on
        // it stays 1, leaving only the bobbing.
        var way = 1 - MathF.Pow(1 - Math.Min(1, seconds / c_jumpSeconds), 3);
        for (var i = 0; i < m_icons.Count; i++)
        {
            var floating = new Vector2(0, c_floatWay * MathF.Sin(seconds * 2 + i));
            m_icons[i].Rect.AnchoredPosition = (m_places[i] + floating) * way;
        }
    }
}
