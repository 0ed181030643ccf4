using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>Provides the login tokens of one kind of identity.</summary>
public abstract class AuthServiceHandler : Component
{
    /// <summary>Raised with an earlier token that has become invalid.</summary>
    public event Action<string>? AuthTokenInvalidated;

    /// <summary>The kind of identity, as accounts name it.</summary>
    public abstract string AuthServiceName { get; }

    /// <summary>A token; empty when there is none. It may show a login to the player only if <paramref name="presentUi"/> is set.</summary>
    public abstract Task<string?> AuthenticateUser(bool presentUi);

    protected void InvokeAuthInvalidated(string token) => AuthTokenInvalidated?.Invoke(token);
}
