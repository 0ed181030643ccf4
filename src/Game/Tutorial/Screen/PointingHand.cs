using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Tutorial;

/// <summary>A paw that taps in the air beside what the player should press, from where there is room for its arm.</summary>
internal sealed class PointingHand : Component
{
    private const float c_size = 270;
    private const float c_tapSeconds = 0.9f;
    private const float c_tapWay = 14;

    /// <summary>Farther right than this the arm comes from the left, and farther down from above.</summary>
    private const float c_rightSide = 640 - Canvas.Width / 2;
    private const float c_lowerEnd = Canvas.Height / 2 - 1500;

    /// <summary>From the middle of the picture to the tip, as a share of its size.</summary>
    private static readonly Vector2 s_tip = new(-36f / 220, 46f / 220);

    private static readonly Vector2 s_arm = Vector2.Normalize(new Vector2(1, -1.1f));

    private Vector2 m_place;
    private bool m_isHeld;
    private Vector2 m_side = Vector2.One;
    private RectTransform m_picture = null!;

    public static PointingHand Create(SceneObject parent, float size = c_size)
    {
        var holder = Kit.Area(parent, 0, 0, size, size, "Hand");
        (holder.Rect.AnchorMin, holder.Rect.AnchorMax, holder.Rect.Pivot) = (new(0.5f), new(0.5f), new(0.5f));
        Kit.KeepFacing(holder);
        var hand = holder.Add<PointingHand>();
        hand.m_picture = Kit.Icon(holder, size / 2, size / 2, size, "icon_hand").Rect;
        hand.m_picture.Pivot = new Vector2(0.5f);
        return hand;
    }

    /// <summary>Touches a button a little beside its middle.</summary>
    public void PointAt(Vector2 middle, Vector2 size)
    {
        m_side = new Vector2(middle.X > c_rightSide ? -1 : 1, middle.Y < c_lowerEnd ? -1 : 1);
        m_place = middle + (size * new Vector2(0.36f, -0.46f) - s_tip * Rect.Size) * m_side;
        Place();
    }

    /// <summary>Stays at a point of its parent, measured from the parent's upper left corner.</summary>
    public void Hold(Vector2 centre)
    {
        m_isHeld = true;
        Rect.AnchorMin = Rect.AnchorMax = new Vector2(0, 1);
        Rect.AnchoredPosition = m_place = centre * new Vector2(1, -1);
    }

    protected override void OnUpdate() => Place();

    private void Place()
    {
        var share = Stage.Time.Now / c_tapSeconds % 1;
        var back = c_tapWay * (1 + MathF.Cos((float)share * MathF.Tau)) / 2;
        // Right-to-left languages mirror what the hand stands beside, so the hand is mirrored, too.
        var isMirrored = m_isHeld && LocalisationManager.Instance.GlobalBidiMode == BidiMode.RightToLeft;
        m_picture.LocalScale = isMirrored ? m_side * new Vector2(-1, 1) : m_side;
        var place = m_place + s_arm * m_side * back;
        if (m_isHeld)
            Rect.AnchoredPosition = place;
        else
            Rect.Position = place;
    }
}
