/*
 * Moves the label to the left or right column of its alignment each time it is enabled and at each
 * language change in between. A new JustifyMode takes effect only at the next of these.
 */
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Localisation;

/// <summary>Aligns a label to the side chosen for English, and to the opposite one in right-to-left languages.</summary>
public sealed class JustifyByLanguageDirection : Component
{
    private const int c_columns = 3;

    private SmartText? m_text;
    private Action? m_apply;

    public JustifyModes JustifyMode { get; set; }

    protected override void OnEnable()
    {
        m_text ??= Get<SmartText>();
        Apply();
        // The delegate is kept so that OnDisable removes the very one added here.
        LocalisationManager.OnLanguageChangedEvent += m_apply ??= Apply;
    }

    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= m_apply;

    protected override void OnCloned() => m_apply = null;

    private void Apply()
    {
        if (m_text == null)
            return;
        var rightToLeft = LocalisationManager.Instance.GlobalBidiMode == BidiMode.RightToLeft;
        // Right-to-left flips the choice.
        var left = JustifyMode == JustifyModes.LeftAlignedInEnglish ^ rightToLeft;
        // Alignments count three columns to a row, so 4 is row 1; it becomes 3 on the left or 5 on
        // the right.
        var row = (int)m_text.Alignment / c_columns;
        m_text.Alignment = (Alignment)(row * c_columns + (left ? 0 : c_columns - 1));
    }
}
