/*
 * Puts the mission screen on its own canvas, in the order of the side buttons.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

public sealed class CurrentMissionScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        root.Add<CurrentMissionScreen>().Build(Kit.Canvas(root, CanvasOrder.SideButtons));
    }
}
