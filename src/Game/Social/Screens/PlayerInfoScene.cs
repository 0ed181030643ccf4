/*
 * Puts the card popup and the name popup on one canvas and hands both to a permanent screen,
 * through which other code opens them.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

public sealed class PlayerInfoScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<PlayerInfoScreen>(SceneName.PlayerInfo);
        screen.IsPermanent = true;
        screen.CardPopup = PlayerCardPopup.Create(canvas);
        screen.NamePopup = PlayerNamePopup.Create(canvas);
    }
}
