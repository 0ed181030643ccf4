namespace CrumbClub.Game.Shell;

/// <summary>Says which features the player has reached. Nothing is saved: progress decides at every start.</summary>
public sealed class FeatureUnlockManager : SingletonInstance<FeatureUnlockManager>
{
    private FeatureUnlock[] m_features = [];

    public static bool IsFeatureUnlocked(FeatureID id) => GetFeatureState(id) == FeatureState.Unlocked;

    /// <summary>Everything is locked until the manager is initialised.</summary>
    public static FeatureState GetFeatureState(FeatureID id) =>
        Instance is { m_features.Length: > 0 } manager ? manager.m_features[(int)id].State : FeatureState.Locked;

    public void Initalize()
    {
        m_features = [.. Enum.GetValues<FeatureID>().Select(id => new FeatureUnlock(id))];
        foreach (var feature in m_features)
            feature.Initialize();
        OnEnable();
    }

    protected override void OnEnable()
    {
        foreach (var feature in m_features)
            feature.AddEvents();
    }

    protected override void OnDisable()
    {
        foreach (var feature in m_features)
            feature.RemoveEvents();
    }
}
