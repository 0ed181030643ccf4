namespace CrumbClub.ClubServer;

/// <summary>What a request must bring with it.</summary>
internal enum Access
{
    /// <summary>The signature of a game that knows the secret.</summary>
    Game,

    /// <summary>A game's signature and a player's session.</summary>
    Player,

    /// <summary>Bare arguments; only what everybody may see.</summary>
    Anybody,
}
