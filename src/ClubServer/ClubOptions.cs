using CrumbClub.Engine;

namespace CrumbClub.ClubServer;

/// <summary>Where a club keeps its state and what its players must know to talk to it.</summary>
public sealed record ClubOptions
{
    public const string DefaultAppKey = "crumb-club";

    /// <summary>
    /// The folder of the database. "events.json" and "polls.json" in it replace the usual parties and add polls. Without
    /// a folder, the club's state is kept in memory only.
    /// </summary>
    public string? Folder { get; init; }

    public required byte[] AppSecret { get; init; }

    public string AppKey { get; init; } = DefaultAppKey;

    public IClock Clock { get; init; } = new SystemClock();

    /// <summary>The address that games use after the handshake; by default, the one they connected to.</summary>
    public string? Address { get; init; }

    /// <summary>Older games are asked to update.</summary>
    public Version? OldestGame { get; init; }

    /// <summary>Where they find the newest version.</summary>
    public string? UpdateAddress { get; init; }

    /// <summary>
    /// Refuses to open a club whose database is damaged, or whose members' logins can't be checked for want of their key.
    /// Otherwise it makes a new one, and all members start anew.
    /// </summary>
    public bool KeepsMembers { get; init; }
}
