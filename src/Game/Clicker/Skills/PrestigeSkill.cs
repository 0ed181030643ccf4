namespace CrumbClub.Game.Clicker;

/// <summary>A golden power, bought with Golden Whiskers. It works for good as soon as it is unlocked.</summary>
public sealed class PrestigeSkill(BuffDefinition definition, bool isUnlocked, double level)
    : Skill(definition, 0, isUnlocked, level)
{
    public override double GetUnlockCost() => Definition.UnlockCostMultiplier;

    public override double GetLevelUpCostByLevel(double level) =>
        (level <= 1 ? 1 : (level - 1) * level) * Definition.LevelUpCostMultiplier;

    public override void Unlock()
    {
        base.Unlock();
        ApplySkill();
    }

    public override void IncreaseLevel()
    {
        base.IncreaseLevel();
        RemoveSkill();
        ApplySkill();
    }

    public void ApplySkill() => TryUseSkill(false);
}
