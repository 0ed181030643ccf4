namespace CrumbClub.Online;

/// <summary>One way of logging in to an account.</summary>
public sealed class UserAuthService
{
    /// <summary>The type of an account without a name.</summary>
    public const string GUID = "guid";

    public string? Type { get; init; }

    public string? ID { get; init; }

    /// <summary>What logs in; only the account's owner ever gets it.</summary>
    public string? Token { get; init; }
}
