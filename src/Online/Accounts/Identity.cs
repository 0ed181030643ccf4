/*
 * Builds the type and payload that account requests send, along with the first fault found in the
 * arguments. The payload is built even from unusable arguments, so Fault must be tested before
 * sending, as AuthService.Ask does.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>A player's identity in the format of the account API; <paramref name="Fault"/> tells why it is invalid.</summary>
internal sealed record Identity(string Type, Dictionary<string, object?> Payload, string? Fault)
{
    private const string c_noToken = "Authentication token is not given.";

    /// <summary>
    /// A missing type becomes an empty Type, but the check uses the argument itself and still
    /// reports it. The token is tested first.
    /// </summary>
    public static Identity OfToken(string? authToken, string? authType) => new(
        authType ?? "",
        TokenPayload(authToken),
        string.IsNullOrEmpty(authToken) ? c_noToken
        : authType is not (AuthService.GUID or AuthService.FACEBOOK) ? StringUtils.Format(
            "Authentication type must be {0} or {1}.", AuthService.GUID, AuthService.FACEBOOK)
        : null);

    /// <summary>
    /// The checks run in order and stop at the first fault: without salt and signature, only the
    /// salt is named. Platform is left out, as Login sends it separately.
    /// </summary>
    public static Identity OfGameCentre(AppleGameCentreParams proof) => new(
        "apple_game_centre",
        new Dictionary<string, object?>
        {
            ["public_key_url"] = proof.PublicKeyUrl,
            ["bundle_id"] = proof.AppBundleId,
            ["player_id"] = proof.PlayerId,
            ["timestamp"] = proof.Timestamp,
            ["salt"] = proof.Salt,
            ["signature"] = proof.Signature,
        },
        string.IsNullOrEmpty(proof.PublicKeyUrl) ? "Public key URL is not given."
        : string.IsNullOrEmpty(proof.AppBundleId) ? "App bundle ID is not given."
        : string.IsNullOrEmpty(proof.PlayerId) ? "Player ID is not given."
        : proof.Timestamp == 0 ? "Timestamp is wrong."
        : string.IsNullOrEmpty(proof.Salt) ? "Salt is not given."
        : string.IsNullOrEmpty(proof.Signature) ? "Signature is not given."
        : null);

    private static Dictionary<string, object?> TokenPayload(string? authToken) => new() { ["token"] = authToken };
}
