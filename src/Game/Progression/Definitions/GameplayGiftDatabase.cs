using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Everything gift cats bring.</summary>
public sealed class GameplayGiftDatabase : NamedDatabase<GameplayGiftDefinition>
{
    /// <summary>The gifts that cost a cat break, or the free ones.</summary>
    public List<GameplayGiftDefinition> GetGiftDefinitions(bool adDefinitions) =>
        [.. Definitions.Where(gift => gift.IsAdGift == adDefinitions)];
}
