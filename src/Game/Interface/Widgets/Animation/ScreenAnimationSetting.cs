using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>One way to open a screen. The curves run from 0 to 1 while it opens.</summary>
public sealed class ScreenAnimationSetting
{
    public ScreenAnimationType ScreenAnimationType { get; init; }

    public Curve ScaleCurveX { get; init; } = Curve.Constant(1);

    public Curve ScaleCurveY { get; init; } = Curve.Constant(1);

    /// <summary>Heard when it starts.</summary>
    public string OpenStartEvent { get; init; } = "";

    /// <summary>Seconds.</summary>
    public float AnimationLength { get; init; }
}
