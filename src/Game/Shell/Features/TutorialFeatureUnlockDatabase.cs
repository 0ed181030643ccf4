using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>When each feature opens.</summary>
public sealed class TutorialFeatureUnlockDatabase : Database<TutorialFeatureUnlock>
{
    [JsonPropertyName("FunnelVersion")]
    public int FunnelVersion { get; init; }

    public TutorialFeatureUnlock? GetTutorialFeatureUnlockByID(FeatureID id) =>
        Definitions.Find(unlock => unlock.ID == id);
}
