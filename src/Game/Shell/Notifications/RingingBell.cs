using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Swings for a moment, and rests for another.</summary>
internal sealed class RingingBell : Component
{
    private const double c_round = 2.4;
    private const double c_ringing = 1;
    private const float c_widest = 14;

    protected override void OnAnimate()
    {
        var time = Stage.Time.Now % c_round;
        var strength = Math.Max(0, 1 - time / c_ringing);
        Transform.LocalRotation = c_widest * (float)(strength * Math.Sin(time * 20));
    }
}
