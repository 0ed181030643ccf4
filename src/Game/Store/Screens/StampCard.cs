/*
 * Shows the stamps the player has, and drops the newest one onto the card with confetti and a
 * shake. Create assembles the parts; OnEnable then listens for changes, draws the current count
 * through Show and may start the Stamp sequence. OnDisable undoes the subscription and ends the
 * sequence.
 */
using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>The player's card on the wall of the shop. The stamp of a new day falls on it before their eyes.</summary>
internal sealed class StampCard : Component
{
    private const float c_fallSeconds = 0.28f;
    private const float c_shakeSeconds = 0.35f;
    private const float c_shakeDegrees = 3;

    private StampRow m_row = null!;
    private GameText m_next = null!;
    private GameText m_full = null!;
    private PawStamps? m_stamps;

    public static StampCard Create(SceneObject stage)
    {
        var card = Kit.Piece(stage, 40, 400, 504, 316, "panel").Object.Add<StampCard>();
        Kit.Line(card.Object, 28, 58, 300, TextLook.Bold(36), "Coupon");
        var count = Kit.Label(card.Object, 300, 14, 176, 60, TextLook.Bold(36) with { Colour = Colour.Html("#E0405F") }, alignment: Alignment.MiddleRight);
        card.Object.Add<StampCount>().Label = count;
        // Five in a row makes the sixth stamp, index 5, the first of the second row, with its
        // middle at 62, 208.
        card.m_row = StampRow.Create(card.Object, 62, 118, 84, 95, 90, inARow: 5);
        card.m_next = Kit.CentredLine(card.Object, 252, 286, 460, TextLook.Reading(28).Soft);
        var timer = card.m_next.Object.Add<ShopTimer>();
        (timer.Label, timer.Key, timer.End) = (card.m_next, "CouponNext", static () => ShopClock.UtcNow + PawStamps.TimeToNext);
        card.m_full = Kit.CentredLine(card.Object, 252, 286, 460, TextLook.Reading(28).Soft, "CouponFull");
        return card;
    }

    protected override void OnEnable()
    {
        m_stamps = StoreManager.Instance!.IAPManager.Stamps;
        m_stamps.Changed += Show;
        Show();
        // The newest stamp is the last visible one: a count of 4 gives index 3. A count of zero
        // would give -1, hence the check.
        if (m_stamps.TakeNews() && PawStamps.Count > 0)
            StartSequence(Stamp(m_row.Stamps[PawStamps.Count - 1]));
    }

    protected override void OnDisable()
    {
        m_stamps!.Changed -= Show;
        StopSequences();
        // A shake cut short would otherwise leave the card tilted.
        Transform.LocalRotation = 0;
    }

    /// <summary>
    /// Both lines stand in the same place, so the two conditions are opposites and just one line
    /// shows.
    /// </summary>
    private void Show()
    {
        m_row.Show(PawStamps.Count);
        m_next.Object.SetActive(PawStamps.Count < PawStamps.Most);
        m_full.Object.SetActive(PawStamps.Count >= PawStamps.Most);
    }

    private IEnumerator Stamp(Image stamp)
    {
        const float Height = 360;
        // Read before the fall moves the stamp, as this is where it must land.
        var place = stamp.Rect.AnchoredPosition;
        stamp.Object.SetActive(false);
        yield return Wait.Seconds(0.5);
        stamp.Object.SetActive(true);
        yield return Stage.Motions.Play(stamp, c_fallSeconds, way =>
        {
            // At 0 the stamp hangs 360 above its place at 2.2 times its size; at 0.5 it is 180
            // above at 1.6 times; at 1 it lies in place at normal size.
            stamp.Rect.AnchoredPosition = place + new Vector2(0, Height * (1 - way));
            stamp.Transform.ScaleTo(float.Lerp(2.2f, 1, way));
        }, Easing.InQuad);
        AudioManager.PlayOneShot("food/served");
        Kit.Confetti(Object, place.X, -place.Y);
        // Two full swings that fade to nothing, so the card ends upright. At an eighth of the way
        // it leans 3 * 1 * 0.875, about 2.6 degrees.
        yield return Stage.Motions.Play(this, c_shakeSeconds, way =>
            Transform.LocalRotation = c_shakeDegrees * MathF.Sin(way * MathF.Tau * 2) * (1 - way), Easing.Linear);
    }
}
