using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Items;

/// <summary>What a worn piece does for its cat.</summary>
public sealed class ItemSkill(BuffDefinition definition, bool isUnlocked, double level)
    : Skill(definition, 0, isUnlocked, level)
{
    public void ApplySkill() => TryUseSkill(false);

    public override void IncreaseLevel() => SetLevel(Level + 1);

    public override void DecreaseLevel() => SetLevel(Math.Max(0, Level - 1));

    /// <summary>A timed buff that runs goes on at the new level.</summary>
    public void SetLevel(double level)
    {
        Level = level;
        if (!BuffIsActive)
            return;
        RemoveSkill();
        ApplySkill();
    }
}
