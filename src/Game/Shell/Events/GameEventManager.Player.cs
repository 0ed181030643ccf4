/*
 * Passes on time, feature lock and phone rotation updates, each through a method that raises its
 * event.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<double>? OnTimeUpdated;
    public void TimeUpdated(double time) => OnTimeUpdated.Tell(time);

    public event Action<FeatureID, FeatureState>? OnFeatureLockUpdated;
    public void FeatureLockUpdated(FeatureID feature, FeatureState state) =>
        OnFeatureLockUpdated.Tell(feature, state);

    public event Action<float, float>? OnPhoneRotation;
    /// <summary>
    /// True while at least one handler is attached, since removing the last one leaves the delegate
    /// null.
    /// </summary>
    public bool IsPhoneRotationFollowed => OnPhoneRotation is not null;
    public void PhoneRotation(float rotationX, float rotationY) => OnPhoneRotation.Tell(rotationX, rotationY);
}
