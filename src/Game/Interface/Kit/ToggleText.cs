using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>A text of the game on a toggle, in the player's language.</summary>
/// <param name="Key">Its id.</param>
public readonly record struct ToggleText(string Key) : ISuperButtonContent;
