/*
 * Stacks one MissionUI per mission and uses the sibling order of the rows as their order on
 * screen. Show rebuilds the rows and places them at once, while Sort and a claimed reward let them
 * glide to their new places. Each path first has rows change their sibling index through
 * UpdateSorting and then calls Arrange, which reads it.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Missions below each other. One that was claimed glides to the end.</summary>
public sealed class MissionList : Component
{
    /// <summary>
    /// From the top of one row to the top of the next; with rows 160 high, a gap of 10 remains.
    /// </summary>
    private const float c_distance = 170;
    private const float c_glideSeconds = 0.25f;
    private const float c_claimedScale = 0.96f;

    private readonly List<MissionUI> m_rows = [];

    public IReadOnlyList<MissionUI> Rows => m_rows;

    /// <summary>Of all rows with the distances between them.</summary>
    public float Height => m_rows.Count * c_distance;

    public static MissionList Create(SceneObject parent, float x, float y) =>
        Kit.Area(parent, x, y, MissionUI.Width, c_distance, "Missions").Add<MissionList>();

    /// <summary>Shows these missions in place of those before.</summary>
    public void Show(IEnumerable<Mission> missions)
    {
        foreach (var row in m_rows)
            row.Object.DestroyNow();
        m_rows.Clear();
        foreach (var mission in missions)
        {
            var row = MissionUI.Create(Object);
            m_rows.Add(row);
            row.Initialize(mission);
            SoftMaskable.AddTo(row.Object);
            row.Claimed += () => Settle(row);
        }

        // A second pass is needed because rows created after a claimed one end up behind it. Open
        // A, claimed B, open C becomes A, C, B here.
        foreach (var row in m_rows)
            row.UpdateSorting();
        Arrange(glide: false);
    }

    /// <summary>Puts what can be claimed now first.</summary>
    public void Sort()
    {
        foreach (var row in m_rows)
            row.UpdateSorting();
        Arrange(glide: true);
    }

    private void Settle(MissionUI row)
    {
        row.UpdateSorting();
        Arrange(glide: true);
    }

    /// <summary>
    /// Slots come from the sibling index, so index 2 lies 340 down, and another child of this
    /// object would shift the rows.
    /// </summary>
    private void Arrange(bool glide)
    {
        foreach (var row in m_rows)
        {
            row.UpdateBackingColour();
            // Read before PlaceFromTop overwrites the position, since the glide starts from here.
            var (start, startScale) = (row.Rect.AnchoredPosition, row.Transform.LocalScale.Y);
            row.Rect.PlaceFromTop(0, row.Object.SiblingIndex * c_distance, MissionUI.Width, MissionUI.Height);
            var (end, scale) = (row.Rect.AnchoredPosition, row.IsClaimed ? c_claimedScale : 1);
            if (!glide || start == end)
                row.Transform.ScaleTo(new Vector2(scale));
            else
                Stage.Motions.Play(row, c_glideSeconds, way => Move(row, Vector2.Lerp(start, end, way), float.Lerp(startScale, scale, way)));
        }
    }

    private static void Move(MissionUI row, Vector2 place, float scale)
    {
        row.Rect.AnchoredPosition = place;
        row.Transform.ScaleTo(new Vector2(scale));
    }
}
