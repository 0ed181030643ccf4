using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Everything gift cats bring.</summary>
public sealed class GameplayGiftDatabase : NamedDatabase<GameplayGiftDefinition>
{
    /// <summary>The gifts that need a rewarded ad, or those that need none.</summary>
    public List<GameplayGiftDefinition> GetGiftDefinitions(bool adDefinitions) =>
        [.. Definitions.Where(gift => gift.IsAdGift == adDefinitions)];
}
