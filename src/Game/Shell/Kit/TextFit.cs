using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>Keeps the ground of a text as wide as the text asks for, around its middle, up to the width it had at first.</summary>
internal sealed class TextFit : Component
{
    private GameText? m_text;
    private float m_margin;
    private float m_narrowest;
    private float m_widest;

    /// <summary>The text must follow the width of its ground.</summary>
    public void Hold(GameText text, float margin, float narrowest)
    {
        (m_text, m_margin, m_widest) = (text, margin, Rect.Size.X);
        m_narrowest = Math.Min(narrowest, m_widest);
        if (IsActiveAndEnabled)
            OnEnable();
    }

    protected override void OnEnable()
    {
        if (m_text == null)
            return;
        m_text.VerticesMarked -= Fit;
        m_text.VerticesMarked += Fit;
        Fit();
    }

    protected override void OnDisable()
    {
        if (m_text != null)
            m_text.VerticesMarked -= Fit;
    }

    private void Fit()
    {
        var width = Math.Clamp(m_text!.PreferredWidth + 2 * m_margin, m_narrowest, m_widest);
        if (width == Rect.Size.X)
            return;
        var middle = Rect.OffsetMin.X + Rect.Size.X / 2;
        Rect.SetInsetAndSize(Edge.Left, middle - width / 2, width);
    }
}
