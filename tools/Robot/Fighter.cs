using CrumbClub.Game.Shell;

namespace CrumbClub.Robot;

/// <summary>Meets rivals when it can win, and uses its powers only when it must.</summary>
internal sealed class Fighter
{
    private readonly HeadlessGame m_game;
    private readonly RobotHabits m_habits;

    public Fighter(HeadlessGame game, RobotHabits habits)
    {
        (m_game, m_habits) = (game, habits);
        App.GameEventManager.OnBossStarted += _ => UsePowersIfNeeded();
    }

    /// <summary>Goes back to a rival that has won before, if it looks better now.</summary>
    public void FaceTheRival()
    {
        var world = m_game.World;
        if (world.CurrentProgressionData.IsLooping && App.GameStateManager.IsPlaying && !world.ProgressionPaused
            && SecondsToWin(withPowers: true) < world.GetBossTime())
            world.StartBossButtonPressed();
    }

    private void UsePowersIfNeeded()
    {
        if (SecondsToWin(withPowers: false) < m_game.World.GetBossTime())
            return;
        foreach (var power in m_game.Engine.SkillsManager.Skills)
            m_game.Engine.SkillsManager.UseSkill(power);
    }

    private double SecondsToWin(bool withPowers)
    {
        var engine = m_game.Engine;
        var taps = m_habits.TapsPerSecond;
        var (bite, friends) = (engine.BaseClickerGenerator.GeneratorOutput(false, false), engine.GetIdleOutputPerSecond(false));
        if (withPowers)
        {
            taps += Power(0) + Power(1) / m_game.World.GetBossTime();
            bite *= 1 + Power(3);
            friends *= 1 + Power(5);
        }
        return m_game.World.CurrentProgressionData.SubNodeMax * m_game.World.GetBossMultiplier()
            / (taps * bite + friends);

        double Power(int index) => engine.SkillsManager.Skills[index] is { IsUnlocked: true } power && power.IsOffCooldown()
            ? power.Definition.GetMultiplierByLevel(power.Level)
            : 0;
    }
}
