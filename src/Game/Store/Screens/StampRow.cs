using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Store;

/// <summary>The ten places of the stamp card, with those stamps on them that the player has.</summary>
internal sealed class StampRow : Component
{
    private static readonly float[] s_turns = [-7, 4, -3, 6, -5, 3, -8, 5, -2, 7];
    private static readonly Colour s_empty = Colour.White with { A = 0.8f };

    private readonly List<Image> m_places = [];
    private readonly List<Image> m_stamps = [];
    private readonly List<SceneObject> m_marks = [];
    private float m_size;

    public IReadOnlyList<Image> Stamps => m_stamps;

    /// <param name="parent">What the stamps stick on.</param>
    /// <param name="x">The middle of the first place, like y.</param>
    /// <param name="stepX">From one place to the next.</param>
    /// <param name="inARow">After so many the next row begins.</param>
    public static StampRow Create(SceneObject parent, float x, float y, float size, float stepX, float stepY = 0, int inARow = PawStamps.Most)
    {
        var row = Kit.Fill(parent, "Stamps").Add<StampRow>();
        row.m_size = size;
        for (var i = 0; i < PawStamps.Most; i++)
        {
            var (centreX, centreY) = (x + i % inARow * stepX, y + i / inARow * stepY);
            var mark = Kit.PlainPill(row.Object, centreX - size / 2 - 2, centreY - size / 2 - 4, size + 4, size + 8, Colour.Html("#FFD45E"));
            row.m_marks.Add(mark.Object);
            row.m_places.Add(Kit.Icon(row.Object, centreX, centreY, size, "stamp_slot"));
            row.m_stamps.Add(Kit.Icon(row.Object, centreX, centreY, size * 1.08f, "currency_Coupon"));
            row.m_stamps[i].Transform.LocalRotation = s_turns[i];
        }

        return row;
    }

    /// <summary>Shows the stamps, and marks those that a purchase takes and the places of those that are missing for it.</summary>
    public void Show(int count, int price = 0)
    {
        for (var i = 0; i < m_stamps.Count; i++)
        {
            m_stamps[i].Object.SetActive(i < count);
            m_places[i].Object.SetActive(i >= count);
            var isMissing = i >= count && i < price;
            m_places[i].Sprite = Kit.SpriteFor(isMissing ? "ui/stamp_missing" : "ui/stamp_slot", m_size, m_size);
            m_places[i].Colour = isMissing ? Colour.White : s_empty;
            m_marks[i].SetActive(price <= count && i >= count - price && i < count);
        }
    }
}
