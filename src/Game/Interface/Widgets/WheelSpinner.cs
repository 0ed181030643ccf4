using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Services;

namespace CrumbClub.Game.Interface;

/// <summary>A wheel with six prizes. It turns freely for a while and comes to rest on the one that was drawn.</summary>
public sealed class WheelSpinner : Component
{
    public const int SegmentCount = 6;

    private const string c_tickSFX = "ui/tick";
    private const float c_size = 600;
    private const float c_distance = 174;
    private const float c_segmentAngle = 360f / SegmentCount;
    private const float c_speed = 900;
    private const float c_startSeconds = 0.3f;

    /// <summary>Speed factor after the player has pressed the turning wheel.</summary>
    private const float c_hurriedPace = 5;
    private const float c_fullTurnsToStop = 2;
    private const float c_pointerKick = 22;

    private readonly SceneObject[] m_segments = new SceneObject[SegmentCount];
    private SceneObject m_disc = null!;
    private SceneObject m_shade = null!;
    private Transform m_pointer = null!;
    private Button m_button = null!;
    private float m_angle;
    private float m_pace = 1;

    public float MinSpinTime { get; set; } = 1;

    public float MaxSpinTime { get; set; } = 2;

    public bool IsSpinning
    {
        get;
        private set
        {
            field = value;
            // Only a turning wheel can be hurried.
            m_button.Interactable = value;
        }
    }

    /// <summary>What lies on the wheel, clockwise from the top. Prizes are put in the middle of these and turn with it.</summary>
    public IReadOnlyList<SceneObject> Segments => m_segments;

    /// <summary>The turning part, for wheels that are only shown.</summary>
    public SceneObject Disc => m_disc;

    /// <summary>A wheel centred on a point, 600 wide at scale 1.</summary>
    public static WheelSpinner Create(SceneObject parent, float centreX, float centreY, float scale)
    {
        var size = c_size * scale;
        var area = Kit.Area(parent, centreX - size / 2, centreY - size / 2, size, size, "Wheel");
        Kit.KeepFacing(area);
        var wheel = area.Add<WheelSpinner>();
        wheel.Build(scale, size);
        return wheel;
    }

    /// <summary>Rests on a segment, counted from 1; on the first for 0.</summary>
    public void SetStartingValue(int result) => Turn(Math.Max(0, result - 1) * c_segmentAngle);

    /// <summary>Darkens all but the segment on which it came to rest, until it turns again.</summary>
    public void PointOutResult() => m_shade.SetActive(true);

    /// <summary>Turns, and ends on a segment, counted from 1.</summary>
    /// <param name="playEnterAnimation">It swings back first, as when somebody takes hold of it.</param>
    public IEnumerator Spin(int result, bool playEnterAnimation)
    {
        IsSpinning = true;
        m_pace = 1;
        m_shade.SetActive(false);
        if (playEnterAnimation)
        {
            var start = m_angle;
            yield return Stage.Motions.Play(this, c_startSeconds, way => Turn(start - 14 * way), Easing.OutQuad);
        }

        var seconds = float.Lerp(MinSpinTime, MaxSpinTime, Stage.Random.NextSingle());
        for (var time = 0f; time < seconds;)
        {
            var step = Stage.Time.Delta * m_pace;
            time += step;
            Turn(m_angle + c_speed * Math.Min(1, time / c_startSeconds) * step);
            yield return null;
        }

        // Constant deceleration, so that the remaining angle gives the remaining time.
        var from = m_angle;
        var way = Modulo((result - 1) * c_segmentAngle - from, 360) + 360 * c_fullTurnsToStop;
        var length = 2 * way / c_speed;
        for (var time = 0f; time < length;)
        {
            time = Math.Min(length, time + Stage.Time.Delta * m_pace);
            var left = 1 - time / length;
            Turn(from + way * (1 - left * left));
            yield return null;
        }

        SetStartingValue(result);
        IsSpinning = false;
    }

    protected override void OnDisable()
    {
        // Disabling the component has stopped the sequence.
        IsSpinning = false;
        m_pointer.LocalRotation = 0;
    }

    protected override void OnUpdate()
    {
        if (m_pointer.LocalRotation > 0)
            m_pointer.LocalRotation = Math.Max(0, m_pointer.LocalRotation - 160 * Stage.Time.Delta);
    }

    private static float Modulo(float value, float divisor) => value - divisor * MathF.Floor(value / divisor);

    private void Hurry()
    {
        if (IsSpinning)
            m_pace = c_hurriedPace;
    }

    private void Turn(float angle)
    {
        // The pegs sit between the segments.
        var hasPassedPeg = Peg(angle) != Peg(m_angle);
        m_angle = Modulo(angle, 360);
        m_disc.Transform.LocalRotation = m_angle;
        if (!IsSpinning || !hasPassedPeg)
            return;
        m_pointer.LocalRotation = c_pointerKick;
        AudioManager.PlayOneShot(c_tickSFX);

        static float Peg(float angle) => MathF.Floor(angle / c_segmentAngle + 0.5f);
    }

    private void Build(float scale, float size)
    {
        var middle = size / 2;
        m_disc = Kit.Fill(Object, "Disc");
        Kit.Picture(m_disc, 0, 0, size, size, "ui/wheel_6");
        var segment = 140 * scale;
        for (var i = 0; i < SegmentCount; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * c_segmentAngle * MathF.PI / 180);
            var place = new Vector2(middle + sine * c_distance * scale, middle - cosine * c_distance * scale);
            m_segments[i] = Kit.Area(
                m_disc, place.X - segment / 2, place.Y - segment / 2, segment, segment, $"Segment{i + 1}");
            m_segments[i].Transform.LocalRotation = -i * c_segmentAngle;
        }
        m_shade = Kit.Picture(Object, 0, 0, size, size, "ui/wheel_shade").Object;
        m_shade.SetActive(false);
        Kit.Picture(Object, 0, 0, size, size, "ui/wheel_frame");
        Kit.Icon(Object, middle, middle, 200 * scale, "wheel_hub");
        m_pointer = Kit.Icon(Object, middle, middle - 271 * scale, 160 * scale, "wheel_pointer").Transform;
        Object.Add<HitArea>();
        m_button = Object.Add<Button>();
        Object.Add<FocusRing>();
        m_button.Clicked += Hurry;
        m_button.Interactable = false;
    }
}
