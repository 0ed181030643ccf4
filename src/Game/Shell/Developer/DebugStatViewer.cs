using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>An amount of coins that follows the game, as long as its panel is shown.</summary>
public abstract class DebugStatViewer : Component
{
    private WorldProgressionManager? m_worldProgressionManager;
    private double m_current;

    public GameText Text { get; set; } = null!;

    /// <summary>Begins to follow the game.</summary>
    public void Init()
    {
        m_worldProgressionManager = WorldProgressionManager.Instance!;
        m_current = Measure(m_worldProgressionManager);
    }

    public void Shutdown() => m_worldProgressionManager = null;

    /// <summary>Writes the amount down.</summary>
    public void Refresh() => Text.Text = RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
        CurrencyType.Soft, " " + UtilStringFormator.FormatClickerNumber(Math.Floor(m_current)));

    protected abstract double Measure(WorldProgressionManager world);

    protected override void OnUpdate()
    {
        if (m_worldProgressionManager is null || Measure(m_worldProgressionManager) is var now && now.Equals(m_current))
            return;
        m_current = now;
        Refresh();
    }
}
