/*
 * Gives each icon launched by CurrencyFlyingManager an image, and only draws: the manager keeps
 * the time and credits the shares. Its IconSpawned event reaches Launch, which takes an image from
 * the pool, settles start, swing and destination, and stores them as a Flight. OnLateUpdate
 * redraws each flight from the icon's own clock until HasLanded is set, then puts the image back
 * for the next launch.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>Draws the icons of earned currency on their way to the counters.</summary>
public sealed class FlyingCurrencyLayer : Component
{
    private const float c_iconSize = 84;
    private const int c_iconsInAdvance = 12;

    /// <summary>Where icons without a start of their own set out, give or take a random distance.</summary>
    private static readonly Vector2 s_usualStart = new(0, -160);
    private const float c_startSpread = 100;

    private static readonly Curve s_scale = new(
        new CurveKey(0, 0.3f), new CurveKey(0.2f, 1.15f), new CurveKey(0.35f, 1), new CurveKey(0.85f, 1), new CurveKey(1, 0.7f));

    /// <summary>
    /// Zero at both ends, so the sideways swing shifts neither the start nor the landing point.
    /// </summary>
    private static readonly Curve s_swing = new(new CurveKey(0, 0), new CurveKey(0.35f, 1), new CurveKey(1, 0));
    private static readonly Curve s_way = new(new CurveKey(0, 0, Easing.InQuad), new CurveKey(1, 1));

    private readonly List<Flight> m_flights = [];
    private readonly Stack<Image> m_free = new();
    private CurrencyFlyingManager? m_manager;

    /// <summary>Coins fly below popups, everything else above them.</summary>
    public SceneObject? CoinParent { get; set; }

    public SceneObject? TopParent { get; set; }

    protected override void OnEnable()
    {
        // Kept so that OnDisable unsubscribes from the same manager, whatever Instance returns by
        // then.
        m_manager = CurrencyFlyingManager.Instance;
        if (m_manager != null)
            m_manager.IconSpawned += Launch;
    }

    protected override void OnDisable()
    {
        if (m_manager != null)
            m_manager.IconSpawned -= Launch;
    }

    protected override void OnStart()
    {
        // Only a head start: Launch makes another image when the pool is empty, and that one joins
        // the pool after landing.
        while (m_free.Count < c_iconsInAdvance)
            m_free.Push(NewImage());
    }

    // After the manager has moved and landed its icons.
    protected override void OnLateUpdate()
    {
        // Runs backwards because RemoveAt shifts the later flights down.
        for (var i = m_flights.Count - 1; i >= 0; i--)
        {
            var flight = m_flights[i];
            // Crediting sets this flag, so a flight also ends early when ClaimInstantly empties
            // the manager's list.
            if (!flight.Icon.HasLanded)
            {
                Show(flight);
                continue;
            }

            flight.Image.Object.SetActive(false);
            m_free.Push(flight.Image);
            m_flights.RemoveAt(i);
        }
    }

    private static void Show(in Flight flight)
    {
        // Share of the flight from 0 to 1: 0.3 s of a 0.75 s flight gives 0.4.
        var share = (float)(flight.Icon.CurrentTime / flight.Icon.LifeTime);
        // Read anew on each call, so the icon follows a moving counter; with none, or a destroyed
        // one, it heads for the origin.
        var end = flight.Destination is { Object.IsDestroyed: false } counter ? counter.Position : Vector2.Zero;
        var place = flight.Image.Transform;
        place.Position = Vector2.Lerp(flight.Start, end, s_way.Evaluate(share))
            + new Vector2(flight.Swing * s_swing.Evaluate(share), 0);
        place.ScaleTo(s_scale.Evaluate(share));
    }

    private void Launch(FlyingCurrencyIcon icon)
    {
        var image = m_free.TryPop(out var free) ? free : NewImage();
        var isCoin = icon.CurrencyType is CurrencyType.Soft;
        image.Object.SetParent(isCoin ? CoinParent : TopParent, keepWorldPlace: false);
        var type = icon.CurrencyType is CurrencyType.SoftSubNodeValue ? CurrencyType.Soft : icon.CurrencyType;
        image.Sprite = UICurrencyValue.GetSprite(type, c_iconSize);
        var start = StartOf(icon);
        // Swings towards the middle, so that no icon leaves the screen.
        var swing = (60 + 60 * Stage.Random.NextSingle()) * (start.X < 0 ? 1 : -1);
        // The manager is set here, as only its event calls this method. The counter is chosen
        // once, so one set later does not redirect this flight.
        var flight = new Flight(icon, image, start, swing, m_manager!.GetDestinationByType(icon.CurrencyType));
        m_flights.Add(flight);
        // Placed before it is activated, or a reused image could appear where its last flight
        // ended.
        Show(flight);
        image.Object.SetActive(true);
    }

    private Vector2 StartOf(FlyingCurrencyIcon icon)
    {
        if (icon.Start is not { } start)
        {
            // With a spread of 100 around (0, -160), x falls between -100 and 100 and y between
            // -260 and -60.
            return s_usualStart + c_startSpread * new Vector2(
                Stage.Random.NextSingle() * 2 - 1, Stage.Random.NextSingle() * 2 - 1);
        }

        var place = new Vector2(start.X, start.Y);
        // Only world positions go through the camera; the other kinds are taken as they are.
        return icon.StartConversion == CurrencyFlyingPositionConversionType.WorldSpaceToCanvas
            ? RectTransformUtils.ConvertToUIPosition(place, GameCamera.Instance?.Camera, null)
            : place;
    }

    private Image NewImage()
    {
        var image = new SceneObject("Currency", CoinParent).Add<Image>();
        image.Rect.Size = new Vector2(c_iconSize);
        image.IsRaycastTarget = false;
        Kit.KeepFacing(image.Object);
        image.Object.SetActive(false);
        return image;
    }

    private readonly record struct Flight(
        FlyingCurrencyIcon Icon, Image Image, Vector2 Start, float Swing, Transform? Destination);
}
