using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Lets a number rise for every bite of the player's cat.</summary>
public sealed class ProgressionNumberUIManager : Component
{
    private const int c_mostNumbers = 15;
    private const float c_moveSpeed = 120;
    private const float c_basicLifeTime = 0.7f;
    private const float c_skillLifeTime = 0.9f;
    private const float c_critLifeTime = 1;

    /// <summary>When a number is largest, as a share of its lifetime.</summary>
    private const float c_largestAt = 0.14f;

    /// <summary>Degrees for each unit beside the middle.</summary>
    private const float c_tilt = 0.018f;

    /// <summary>Margin to the screen's edge, since a tilted text is wider than measured.</summary>
    private const float c_edge = 24;

    private const int c_basicSize = 58;
    private const int c_skillSize = 66;
    private const int c_critSize = 76;

    private static readonly Curve s_sizeCurve = new(new(0, 0.6f), new(c_largestAt, 1.1f), new(0.28f, 1));
    private static readonly Curve s_alphaCurve = new(new(0, 1), new(0.72f, 1), new(1, 0));
    private static readonly Curve s_moveCurve = new(new CurveKey(0, 0, Easing.OutQuad), new CurveKey(1, 1));

    /// <summary>
    /// Numbers of quick bites take turns on both sides of the cat's hat. Each begins below the one before, which has risen
    /// meanwhile, so that they can be read even if only one side has room.
    /// </summary>
    private static readonly Vector2[] s_places =
        [new(-290, 130), new(290, 82), new(-300, 34), new(300, -14), new(-310, -62), new(310, -110), new(-320, -158)];

    private readonly List<ProgressionNumberUI> m_activeProgressionNumberUIs = [];
    private PoolingSceneObjectSystem? m_pool;
    private int m_nextPlace;

    public ProgressionNumberUI NumberTemplate { get; set; } = null!;

    public SceneObject NumberSpawnLocator { get; set; } = null!;

    public int NumberCount => m_activeProgressionNumberUIs.Count;

    public void Initialize() => m_pool = new PoolingSceneObjectSystem(NumberTemplate, Object, c_mostNumbers);

    public void SpawnNumber(BaseGenerator generator, bool isCrit, double multiplier, GenerateType generateType)
    {
        if (m_pool is null)
            return;
        var number = (ProgressionNumberUI)m_pool.GetPoolableReuse(c_mostNumbers);
        // When all are in use, the pool returns the oldest active one.
        m_activeProgressionNumberUIs.Remove(number);
        number.Object.SetParent(NumberSpawnLocator);
        number.Transform.LocalPosition = Vector2.Zero;
        var (lifeTime, size) = (generateType, isCrit) switch
        {
            (GenerateType.Skill, _) => (c_skillLifeTime, c_skillSize),
            (_, true) => (c_critLifeTime, c_critSize),
            _ => (c_basicLifeTime, c_basicSize)
        };
        var text = UtilStringFormator.FormatClickerNumber(generator.GeneratorOutput(isCrit, false) * multiplier, 0, 2, true);
        number.Initialize(text, lifeTime, isCrit, generateType, size);
        var place = BesideHat(s_places[m_nextPlace++ % s_places.Length], number.Width);
        number.NumberText.Rect.AnchoredPosition = place;
        number.NumberText.Transform.LocalRotation = -place.X * c_tilt;
        Show(number, 0);
        number.Object.SetActive(true);
        m_activeProgressionNumberUIs.Add(number);
    }

    /// <summary>True when the number's life is over.</summary>
    public static bool UpdateNumber(ProgressionNumberUI number, float time)
    {
        var share = number.UpdateLifeTime(time);
        if (number.IsLifeTimeUp())
            return true;
        Show(number, share);
        return false;
    }

    protected override void OnStart() => Initialize();

    protected override void OnEnable() => App.GameEventManager.OnGenerated += OnGenerated;

    protected override void OnDisable() => App.GameEventManager.OnGenerated -= OnGenerated;

    protected override void OnUpdate()
    {
        for (var i = m_activeProgressionNumberUIs.Count - 1; i >= 0; i--)
        {
            var number = m_activeProgressionNumberUIs[i];
            if (!UpdateNumber(number, Stage.Time.Delta))
            {
                // The cat may move to the edge meanwhile.
                var text = number.NumberText.Rect;
                text.AnchoredPosition = OnScreen(text.AnchoredPosition, number.Width);
                continue;
            }
            m_pool!.ReturnToPool(number);
            m_activeProgressionNumberUIs[i] = m_activeProgressionNumberUIs[^1];
            m_activeProgressionNumberUIs.RemoveAt(m_activeProgressionNumberUIs.Count - 1);
        }
    }

    /// <summary>In a fight the cat sits near the edge, and only its other side has room.</summary>
    private Vector2 BesideHat(Vector2 place, float width)
    {
        var (here, there) = (OnScreen(place, width), OnScreen(place with { X = -place.X }, width));
        return Math.Abs(there.X) > Math.Abs(here.X) + 1 ? there : here;
    }

    /// <summary>Keeps a number on the screen, since the cat sits near the edge in a fight.</summary>
    private Vector2 OnScreen(Vector2 place, float width)
    {
        var middle = NumberSpawnLocator.Transform.WorldToLocal(Vector2.Zero).X;
        var room = Math.Max(0, (Canvas.Width - width * s_sizeCurve.Evaluate(c_largestAt)) / 2 - c_edge);
        return place with { X = Math.Clamp(place.X, middle - room, middle + room) };
    }

    private static void Show(ProgressionNumberUI number, float share)
    {
        number.Transform.LocalPosition = new Vector2(0, s_moveCurve.Evaluate(share) * c_moveSpeed);
        number.Transform.LocalScale = new Vector2(s_sizeCurve.Evaluate(share));
        number.SetTextAlpha(s_alphaCurve.Evaluate(share));
    }

    private void OnGenerated(BaseGenerator generator, bool isCrit, double multiplier, GenerateType generateType)
    {
        if (generator is ClickerBaseGenerator)
            SpawnNumber(generator, isCrit, multiplier, generateType);
    }
}
