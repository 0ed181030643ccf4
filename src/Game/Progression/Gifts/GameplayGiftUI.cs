using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>The gift cat in its basket: it drifts in, waits in the air and flies off. A button on the screen follows it.</summary>
public sealed class GameplayGiftUI : Component
{
    private const float c_enterSeconds = 1.5f;
    private const float c_exitAnimationLength = 1.5f;
    private const float c_bob = 0.18f;
    private const float c_tilt = 4;
    private const int c_sortingOrder = -50;
    private const float c_asideSpeed = 3;

    private static readonly Vector2 s_place = new(760, 595);
    /// <summary>Offset while the bubble of the current mission is open.</summary>
    private static readonly Vector2 s_wayAside = new(1.2f, -1.9f);

    private static readonly Vector2 s_wayIn = new(4.6f, 2.4f);
    private static readonly Vector2 s_wayOut = new(0.8f, 13);

    private SceneObject m_giftVisuals = null!;
    private Transform m_basket = null!;
    private float m_time;
    private float m_exitTime;
    private float m_aside;

    public UberButton GameplayGiftUberButton { get; private set; } = null!;

    public bool IsExiting { get; private set; }

    public static GameplayGiftUI Create(SceneObject root, SceneObject canvas)
    {
        var holder = Kit.Fill(canvas, "Gift");
        holder.SetActive(false);
        var gift = holder.Add<GameplayGiftUI>();
        gift.Build(root, holder);
        holder.SetActive(true);
        return gift;
    }

    public void ShowGift()
    {
        (m_time, m_exitTime, IsExiting) = (0, 0, false);
        m_giftVisuals.SetActive(true);
        GameplayGiftUberButton.Object.SetActive(true);
        Move();
    }

    public void HideGift()
    {
        m_giftVisuals.SetActive(false);
        GameplayGiftUberButton.Object.SetActive(false);
    }

    /// <summary>Moves the cat, and starts its exit early enough to end with the gift's lifetime.</summary>
    public void UpdatePosition(GameplayGift gift)
    {
        if (gift.GetLiftTimeRemaining() - c_exitAnimationLength <= 0)
            Leave();
        m_time += Stage.Time.Delta;
        if (IsExiting)
            m_exitTime += Stage.Time.Delta;
        var isInTheWay = CurrentMissionScreen.Instance is { IsPopoutOpen: true };
        m_aside = Math.Clamp(m_aside + (isInTheWay ? c_asideSpeed : -c_asideSpeed) * Stage.Time.Delta, 0, 1);
        Move();
    }

    protected override void OnEnable() => GameplayGiftUberButton.OnButtonPressed += OnPressed;

    protected override void OnDisable() => GameplayGiftUberButton.OnButtonPressed -= OnPressed;

    private void OnPressed()
    {
        GameplayGiftManager.Instance!.OnGiftPressed();
        GameplayGiftUberButton.Object.SetActive(false);
        Leave();
    }

    private void Leave() => IsExiting = true;

    private void Move()
    {
        var toCome = 1 - Easing.OutCubic(Math.Min(1, m_time / c_enterSeconds));
        var gone = Easing.InQuad(Math.Min(1, m_exitTime / c_exitAnimationLength));
        var turn = m_time * 1.8f;
        m_basket.LocalPosition = Places.At(s_place.X, s_place.Y) + s_wayIn * toCome + s_wayOut * gone + s_wayAside * Easing.InOutSine(m_aside)
            + new Vector2(0, c_bob * MathF.Sin(turn));
        m_basket.LocalRotation = c_tilt * MathF.Sin(turn * 0.7f);
        if (GameCamera.Instance?.Camera is { } camera)
            GameplayGiftUberButton.Transform.Position = camera.WorldToCanvas(m_basket.Position);
    }

    private void Build(SceneObject root, SceneObject holder)
    {
        m_giftVisuals = Scenery.New("GiftCat", root);
        m_giftVisuals.SetActive(false);
        var basket = Scenery.New("Basket", m_giftVisuals);
        m_basket = basket.Transform;
        m_basket.LocalScale = new Vector2(0.92f);
        Draw(basket, "ui/gift_balloons", GiftPicture.Balloons, c_sortingOrder);
        Draw(basket, "ui/gift_basket", GiftPicture.Basket, c_sortingOrder + 1);
        GameplayGiftUberButton = Kit.PictureButton(holder, 630, 450, 260, 420, "GiftCat");
        GameplayGiftUberButton.Object.SetActive(false);
    }

    private static void Draw(SceneObject basket, string drawing, float y, int order)
    {
        var sprite = Scenery.New(drawing, basket).Add<SpriteRenderer>();
        sprite.Sprite = basket.Stage.Art.Get(drawing);
        sprite.Transform.LocalPosition = new Vector2(0, -y * Places.UnitsPerPixel);
        sprite.SortingLayer = "Default";
        sprite.SortingOrder = order;
    }
}
