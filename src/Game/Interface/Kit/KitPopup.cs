using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>A popup that a screen can fill.</summary>
/// <param name="Root">Everything, veil included; shown and hidden as a whole.</param>
/// <param name="Panel">What stands in the popup is placed on this.</param>
/// <param name="Close">Does what the back key does; none where leaving isn't allowed.</param>
public sealed record KitPopup(SceneObject Root, SceneObject Panel, GameText Header, UberButton? Close);
