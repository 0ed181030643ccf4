using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Knows the trophy in the world.</summary>
public sealed class TrophyLocator : SingletonInstance<TrophyLocator>
{
    public SceneObject Trophy { get; set; } = null!;
}
