namespace CrumbClub.Services;

/// <summary>A message from elsewhere. Without a title and a text there is nothing to show.</summary>
public sealed record PushMessage(string Id, string? Title, string? Body, string? Icon = null, Uri? Link = null);
