using System.Numerics;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>A buff that is at work, for a while or for good.</summary>
public class Buff(BuffDefinition definition, double level)
{
    private double m_currentTickerDuration;

    public BuffDefinition Definition { get; } = definition;

    public double Level { get; } = level;

    public string ID => Definition.ID;

    public string Target => Definition.BuffTargetType;

    public BuffType Type => Definition.BuffType;

    public bool IsAdditive => Definition.IsAdditive;

    public double ValueIncreasePerLevel => Definition.ValueIncreasePerLevel;

    /// <summary>Timed buffs run out; the others are permanent.</summary>
    public bool HasDuration => Definition.Duration > 0;

    public double StartingDuration => Definition.Duration;

    /// <summary>Seconds left.</summary>
    public double CurrentDuration { get; private set; } = definition.Duration;

    public virtual double Multiplier => Definition.GetMultiplierByLevel(Level);

    public double UpdateTime(double time) => CurrentDuration = Math.Max(0, CurrentDuration - time);

    /// <summary>Whether a tick is due; the buff's value is the number of ticks a second.</summary>
    public bool UpdateTicker(double time)
    {
        m_currentTickerDuration += time;
        var interval = 1 / Multiplier;
        if (!(m_currentTickerDuration >= interval))
            return false;
        m_currentTickerDuration -= interval;
        return true;
    }

    /// <summary>Earns the coins of one bite. They fly from where the player pressed, or from the cat if it bit by itself.</summary>
    public void GenerateCurrency(Vector2? pressPosition)
    {
        var amount = Math.Max(1, WorldProgressionManager.Instance!.GetSubNodeCurrencyValue() * Multiplier);
        App.GameEventManager.CurrencyEarned(
            CurrencyType.Soft, amount, null, new Vector3(pressPosition ?? Vector2.Zero, 0), pressPosition is not null,
            pressPosition is null
                ? CurrencyFlyingPositionConversionType.WorldSpaceToCanvas
                : CurrencyFlyingPositionConversionType.ScreenToCanvas,
            useMaxIcons: false, maxIcons: 1);
    }

    /// <summary>Instant progress is paid when the buff ends, as one output of the player's cat.</summary>
    public void BuffEnded()
    {
        if (Type == BuffType.InstantProgression)
            ClickerEngine.Instance?.BaseClickerGenerator.Generate(Multiplier, canCrit: false, GenerateType.Skill);
    }
}
