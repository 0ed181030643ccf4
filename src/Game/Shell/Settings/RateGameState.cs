using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>One question of the conversation about the game, with its two answers.</summary>
public sealed record RateGameState(SceneObject Root, string Header, UberButton No, UberButton Yes)
{
    public bool IsShown => Root.ActiveSelf;
}
