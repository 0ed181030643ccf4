namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<double>? OnTimeUpdated;
    public void TimeUpdated(double time) => OnTimeUpdated?.Invoke(time);

    public event Action<FeatureID, FeatureState>? OnFeatureLockUpdated;
    public void FeatureLockUpdated(FeatureID feature, FeatureState state) =>
        OnFeatureLockUpdated?.Invoke(feature, state);

    public event Action<float, float>? OnPhoneRotation;
    public bool IsPhoneRotationFollowed => OnPhoneRotation is not null;
    public void PhoneRotation(float rotationX, float rotationY) => OnPhoneRotation?.Invoke(rotationX, rotationY);
}
