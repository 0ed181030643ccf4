namespace CrumbClub.Services;

/// <summary>A push message. One without title and text isn't shown.</summary>
public sealed record PushMessage(string Id, string? Title, string? Body, string? Icon = null, Uri? Link = null);
