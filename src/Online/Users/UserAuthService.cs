namespace CrumbClub.Online;

/// <summary>One way of logging in to an account.</summary>
public sealed class UserAuthService
{
    /// <summary>The type of an anonymous account.</summary>
    public const string GUID = "guid";

    public string? Type { get; init; }

    public string? ID { get; init; }

    /// <summary>The login token. Only the account's owner ever gets it.</summary>
    public string? Token { get; init; }
}
