namespace CrumbClub.ClubServer;

/// <summary>What a game does with a letter.</summary>
internal static class LetterTypes
{
    /// <summary>Read by the game alone.</summary>
    public const int Background = 0;

    /// <summary>Shown among the player's letters.</summary>
    public const int Inbox = 1;

    /// <summary>From one player's game to another's.</summary>
    public const int Custom = 100;
}
