namespace CrumbClub.Services;

/// <summary>
/// An opened saved game. When several computers uploaded without knowing of each other, their versions lie beside it.
/// </summary>
public sealed record OpenedSavedGame(SavedGameVersion Original, IReadOnlyList<SavedGameVersion> Others);
