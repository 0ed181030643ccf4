using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Looks at the kitchen.</summary>
public sealed class GameCamera : SingletonInstance<GameCamera>
{
    public SceneCamera? Camera { get; set; }
}
