/*
 * Carries a token identity to AuthService and holds only the types that it accepts. An unknown
 * type raises no error here; if none was set before, Identity.OfToken reports it later.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>An identity that a token proves.</summary>
public sealed class GuidFacebookParams
{
    private string? m_authType;

    public GuidFacebookParams()
    {
    }

    public GuidFacebookParams(string? authType, string? authToken, string? platform)
    {
        AuthType = authType;
        AuthToken = authToken;
        Platform = platform;
    }

    public string? AuthToken { get; set; }

    public string? Platform { get; set; }

    /// <summary>Setting any other than the two known types has no effect.</summary>
    public string? AuthType
    {
        get => m_authType;
        set
        {
            // An earlier type survives a bad one: after "facebook", setting "x" still reads
            // "facebook".
            if (value is AuthService.GUID or AuthService.FACEBOOK)
                m_authType = value;
        }
    }

    public override string ToString() => StringUtils.Format(
        "[{0}: AuthType={1}, AuthToken={2}, Platform={3}]", GetType().FullName, AuthType, Credentials.MASK, Platform);
}
