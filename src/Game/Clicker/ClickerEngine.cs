using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Owns the cats.</summary>
public sealed class ClickerEngine : SingletonInstance<ClickerEngine>
{
    public List<IdleBaseGenerator> BaseIdleGenerators { get; } = [];

    /// <summary>Gives the player an idle cat; false when it is there already.</summary>
    public bool RewardIdleGenerator(GeneratorDefinition definition)
    {
        if (BaseIdleGenerators.Exists(owned => owned.ID == definition.ID))
            return false;
        BaseIdleGenerators.Add(new IdleBaseGenerator(definition));
        return true;
    }
}
