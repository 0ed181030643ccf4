using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>An amount of coins that follows the game.</summary>
public abstract class DebugStatViewer : Component
{
    private double m_current;

    public GameText Text { get; set; } = null!;

    protected abstract double Measure(WorldProgressionManager world);

    protected override void OnEnable() => Refresh();

    protected override void OnUpdate()
    {
        if (!Measure(WorldProgressionManager.Instance!).Equals(m_current))
            Refresh();
    }

    private void Refresh()
    {
        m_current = Measure(WorldProgressionManager.Instance!);
        Text.Text = RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
            CurrencyType.Soft, " " + UtilStringFormator.FormatClickerNumber(Math.Floor(m_current)));
    }
}
