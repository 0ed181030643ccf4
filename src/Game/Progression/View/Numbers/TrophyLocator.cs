using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The place in the world from which a won trophy flies.</summary>
public sealed class TrophyLocator : SingletonInstance<TrophyLocator>
{
    public SceneObject Trophy { get; set; } = null!;
}
