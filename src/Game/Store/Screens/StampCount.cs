/*
 * Writes the current and greatest number of stamps into a label when enabled, and again at each
 * change until it is disabled.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>How many stamps are on the card.</summary>
internal sealed class StampCount : Component
{
    private PawStamps? m_stamps;

    public GameText Label { get; set; } = null!;

    protected override void OnEnable()
    {
        // Without a store manager there are no changes to listen to, but the count is still shown.
        m_stamps = StoreManager.Instance?.IAPManager.Stamps;
        if (m_stamps is not null)
            m_stamps.Changed += Show;
        Show();
    }

    protected override void OnDisable()
    {
        if (m_stamps is not null)
            m_stamps.Changed -= Show;
    }

    private void Show() => Label.Text = UtilStringFormator.ValueDivider(PawStamps.Count, PawStamps.Most, withSpaces: true);
}
