namespace CrumbClub.Game.Progression;

/// <summary>A gift cat that has come by.</summary>
public sealed class GameplayGift(GameplayGiftDefinition definition)
{
    public GameplayGiftDefinition Definition { get; } = definition;
}
