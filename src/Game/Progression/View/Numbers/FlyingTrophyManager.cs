/*
 * Moves a trophy image across the canvas after OnTrophyGained. PlayTrophySequence converts the
 * trophy's world height to a canvas point and resets the time, OnUpdate then moves and scales the
 * image along two curves, and EndFlyingSequence hides it and raises the events for the counter and
 * the tutorial. A trophy gained during a flight restarts it from the beginning.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Flies a won trophy from the world to its counter on the screen, and then has the counter refreshed.</summary>
public sealed class FlyingTrophyManager : SingletonInstance<FlyingTrophyManager>
{
    /// <summary>
    /// Flights per second, so 1 makes a flight last one second.
    /// </summary>
    private const float c_movementSpeed = 1;

    private static readonly Curve s_way = new(new CurveKey(0, 0, Easing.InOutSine), new CurveKey(1, 1));
    private static readonly Curve s_curveScale = new(new(0, 1), new(0.25f, 1.2f), new(1, 0.42f));

    private Vector2 m_startingPoint;
    private float m_currentTime;

    public bool IsFlying { get; private set; }

    public SceneObject FlyingTrophy { get; set; } = null!;

    /// <summary>Read in every frame, so it may move.</summary>
    public SceneObject TrophyDestination { get; set; } = null!;

    public void PlayTrophySequence()
    {
        var trophy = TrophyLocator.Instance?.Trophy;
        // Only the trophy's height is taken, with 0 as its horizontal place. Without a trophy or a
        // camera the flight starts from the canvas point zero.
        m_startingPoint = trophy is not null && GameCamera.Instance?.Camera is { } camera
            ? camera.WorldToCanvas(new Vector2(0, trophy.Transform.Position.Y))
            : Vector2.Zero;
        m_currentTime = 0;
        IsFlying = true;
        FlyingTrophy.Transform.Position = m_startingPoint;
        FlyingTrophy.Transform.ScaleTo(1);
        FlyingTrophy.SetActive(true);
    }

    public void EndFlyingSequence()
    {
        IsFlying = false;
        FlyingTrophy.SetActive(false);
        App.UIEventManager.WorldProgressionUIRefresh();
        App.UIEventManager.TrophyGainedTutorial();
    }

    protected override void OnEnable() => App.GameEventManager.OnTrophyGained += PlayTrophySequence;

    protected override void OnDisable() => App.GameEventManager.OnTrophyGained -= PlayTrophySequence;

    protected override void OnUpdate()
    {
        // Without a camera the flight pauses and keeps its time.
        if (!IsFlying || GameCamera.Instance?.Camera is null)
            return;
        // Held at 1 so that the last frame lands exactly on the destination before the flight
        // ends.
        m_currentTime = Math.Clamp(m_currentTime + Stage.Time.Delta * c_movementSpeed, 0, 1);
        FlyingTrophy.Transform.Position =
            Vector2.Lerp(m_startingPoint, TrophyDestination.Transform.Position, s_way.Evaluate(m_currentTime));
        FlyingTrophy.Transform.ScaleTo(s_curveScale.Evaluate(m_currentTime));
        if (m_currentTime >= 1)
            EndFlyingSequence();
    }
}
