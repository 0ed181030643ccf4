namespace CrumbClub.ClubServer;

/// <summary>What a request must bring with it.</summary>
internal enum Access
{
    /// <summary>The signature of a game that knows the secret, however old the game is.</summary>
    AnyVersion,

    /// <summary>The same of a game that isn't too old for the club.</summary>
    Game,

    /// <summary>A game's signature and a player's session.</summary>
    Player,

    /// <summary>Arguments that aren't signed themselves; for public data only.</summary>
    Anybody,
}
