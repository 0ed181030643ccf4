/*
 * Carries the signed proof of a Game Centre player to AuthService, where Identity.OfGameCentre
 * checks the fields and copies them into a payload. Nothing is checked here, so an incomplete
 * instance is refused only when it is used.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>An identity that the provider has signed.</summary>
public sealed class AppleGameCentreParams
{
    public AppleGameCentreParams()
    {
    }

    public AppleGameCentreParams(
        string? publicKeyUrl, string? appBundleId, string? playerId, ulong timestamp, string? salt, string? signature, string? platform)
    {
        PublicKeyUrl = publicKeyUrl;
        AppBundleId = appBundleId;
        PlayerId = playerId;
        Timestamp = timestamp;
        Salt = salt;
        Signature = signature;
        Platform = platform;
    }

    public string? PublicKeyUrl { get; set; }

    public string? AppBundleId { get; set; }

    public string? PlayerId { get; set; }

    /// <summary>
    /// Zero, the default, is refused by Identity.OfGameCentre.
    /// </summary>
    public ulong Timestamp { get; set; }

    public string? Salt { get; set; }

    public string? Signature { get; set; }

    /// <summary>
    /// Sent by Login alone, beside the payload and not in it.
    /// </summary>
    public string? Platform { get; set; }

    public override string ToString() => StringUtils.Format(
        "[{0}: PublicKeyUrl={1}, AppBundleId={2}, PlayerId={3}, Timestamp={4}, Salt={5}, Signature={6}, Platform={7}]",
        GetType().FullName, PublicKeyUrl, AppBundleId, PlayerId, Timestamp, Salt, Signature, Platform);
}
