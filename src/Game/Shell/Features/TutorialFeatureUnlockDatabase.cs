using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>When each feature opens.</summary>
public sealed class TutorialFeatureUnlockDatabase : Database<TutorialFeatureUnlock>
{
    private const double c_latest = 1e6;

    [JsonPropertyName("FunnelVersion")]
    public int FunnelVersion { get; init; }

    public TutorialFeatureUnlock? GetTutorialFeatureUnlockByID(FeatureID id) =>
        Definitions.Find(unlock => unlock.ID == id);

    public override bool IsSound(RemoteConfigDatabase shipped) => base.IsSound(shipped)
        && ((TutorialFeatureUnlockDatabase)shipped).Definitions.TrueForAll(unlock => GetTutorialFeatureUnlockByID(unlock.ID) is not null);

    protected override bool IsSound(TutorialFeatureUnlock definition) =>
        definition.WorldProgression is >= 0 and <= c_latest
        && definition.NodeProgression is >= 0 and <= c_latest
        && definition.CarrotThreshold is >= 0 and <= c_latest;
}
