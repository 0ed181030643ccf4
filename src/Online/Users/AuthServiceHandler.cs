using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>Gets what logs a player in by one kind of identity.</summary>
public abstract class AuthServiceHandler : Component
{
    /// <summary>Raised with a token that it once gave and that is no longer good.</summary>
    public event Action<string>? AuthTokenInvalidated;

    /// <summary>The kind of identity, as accounts name it.</summary>
    public abstract string AuthServiceName { get; }

    /// <summary>A token; empty when there is none. Only with leave may it ask the player.</summary>
    public abstract Task<string?> AuthenticateUser(bool presentUi);

    protected void InvokeAuthInvalidated(string token) => AuthTokenInvalidated?.Invoke(token);
}
