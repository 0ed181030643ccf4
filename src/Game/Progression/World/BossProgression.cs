using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Progression;

/// <summary>A fight against a rival.</summary>
public sealed class BossProgression(BossDefinition definition)
{
    private double m_progressValuePrevious;

    public BossResult GetBossResult { get; private set; }

    public bool GetBossEnded { get; private set; }

    public float GetBossTimeMax => definition.BossTimeMax;

    public float GetBossTimeCurrent { get; private set; } = definition.BossTimeMax;

    public float GetBossTimePercentage => GetBossTimeCurrent / GetBossTimeMax;

    public double GetProgressionMax => definition.ProgressValueMax;

    public double GetProgressionCurrent { get; private set; }

    public double GetProgressionPercentage => GetProgressionCurrent / GetProgressionMax;

    public double GetProgressionRemaining => GetProgressionMax - GetProgressionCurrent;

    public double GetProgressionPreviousPercentage => m_progressValuePrevious / GetProgressionMax;

    /// <summary>Who took the last bite; none for the hired cats together.</summary>
    public BaseGenerator? LatestBaseGenerator { get; private set; }

    public float UpdateTime(float seconds) => GetBossTimeCurrent = Math.Max(0, GetBossTimeCurrent - seconds);

    /// <summary>True when that was the winning bite.</summary>
    public bool MakeProgress(double value, BaseGenerator? generator)
    {
        LatestBaseGenerator = generator;
        m_progressValuePrevious = GetProgressionCurrent;
        GetProgressionCurrent = Math.Min(GetProgressionCurrent + value, GetProgressionMax);
        return GetProgressionCurrent >= GetProgressionMax;
    }

    public void BossEnded(BossResult result)
    {
        GetBossEnded = true;
        GetBossResult = result;
    }
}
