using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The camera of the world. It rises with the rows of cats, and looks lower while a sheet covers the table.</summary>
public sealed class GameCamera : SingletonInstance<GameCamera>
{
    private Vector2 m_centerPos;

    public SceneCamera? Camera { get; set; }

    /// <summary>Where it looks while a bottom menu is open.</summary>
    public Vector2 BottomMenuOpenPos { get; set; } = new(0, -5.3f);

    /// <summary>Approach rate: each frame covers this times the frame's seconds of the remaining distance.</summary>
    public float MovementSpeed { get; set; } = 10;

    public float MaxYPosition { get; set; } = 0.9f;

    /// <summary>Number of cats at which the camera reaches <see cref="MaxYPosition"/>.</summary>
    public float MaxSteps { get; set; } = 28;

    /// <summary>Number of cats up to which the camera doesn't rise.</summary>
    public float IgnoreFirst { get; set; } = 13;

    public Vector2 CenterPos => m_centerPos;

    private Vector2 Target => SceneStateManager.Instance is { } screens && screens.IsBottomMenuOpen() ? BottomMenuOpenPos : m_centerPos;

    public void Initialize() => UpdateCameraCenterPosition();

    public void UpdateCameraCenterPosition()
    {
        var cats = ClickerEngine.Instance?.BaseIdleGenerators.Count ?? 0;
        m_centerPos.Y = IgnoreFirst >= cats
            ? 0
            : Math.Min((cats - IgnoreFirst) * (MaxYPosition / (MaxSteps - IgnoreFirst)), MaxYPosition);
    }

    protected override void OnEnable()
    {
        if (App.Instance is null)
            return;
        App.GameEventManager.OnIdleGeneratorPurchased += OnIdleGeneratorPurchased;
        App.GameEventManager.OnModeChangeLoadFinished += OnModeChangeLoadFinished;
    }

    protected override void OnDisable()
    {
        if (App.Instance is null)
            return;
        App.GameEventManager.OnIdleGeneratorPurchased -= OnIdleGeneratorPurchased;
        App.GameEventManager.OnModeChangeLoadFinished -= OnModeChangeLoadFinished;
    }

    protected override void OnUpdate()
    {
        if (App.Instance is null || App.GameStateManager.IsLoading || Camera is not { } camera)
            return;
        var place = camera.Transform.LocalPosition;
        var way = Target - place;
        camera.Transform.LocalPosition = way.LengthSquared() < 0.000001f
            ? Target
            : place + way * Math.Min(Stage.Time.Delta * MovementSpeed, 1);
    }

    private void OnIdleGeneratorPurchased(IdleBaseGenerator generator) => UpdateCameraCenterPosition();

    private void OnModeChangeLoadFinished(ModeType mode, ModeType previous)
    {
        UpdateCameraCenterPosition();
        if (Camera is { } camera)
            camera.Transform.LocalPosition = Target;
    }
}
