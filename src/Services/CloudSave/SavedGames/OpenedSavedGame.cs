namespace CrumbClub.Services;

/// <summary>
/// An opened saved game. When two computers uploaded without knowing of each other there are two versions, of which one
/// has to be kept.
/// </summary>
public sealed record OpenedSavedGame(SavedGameVersion Original, SavedGameVersion? Unmerged);
