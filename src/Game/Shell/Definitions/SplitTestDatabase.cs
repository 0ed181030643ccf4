using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>Switches that remote configuration may set for some players.</summary>
public sealed class SplitTestDatabase : RemoteConfigDatabase
{
    private const int c_mostFriends = 1000;

    [JsonPropertyName("FeatureAdSkipTickets")]
    public bool FeatureAdSkipTickets { get; init; }

    /// <summary>The most other players that can be on a player's friend list.</summary>
    [JsonPropertyName("FriendListLimit")]
    public int FriendListLimit { get; init; } = 100;

    /// <summary>The game always needs its connection.</summary>
    public bool OnlineOnly => true;

    public override bool IsSound(RemoteConfigDatabase shipped) => FriendListLimit is > 0 and <= c_mostFriends;

    public bool HasFeature(FeatureID id) => id switch
    {
        FeatureID.AdSkipTickets => FeatureAdSkipTickets,
        FeatureID.OnlineOnly => OnlineOnly,
        _ => false,
    };
}
