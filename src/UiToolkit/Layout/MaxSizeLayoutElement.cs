using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Lets its object grow with its content, but only so far. A limit of 0 or less is none.</summary>
public sealed class MaxSizeLayoutElement : LayoutElement
{
    private float m_maxWidth = -1;
    private float m_maxHeight = -1;
    private ILayoutElement? m_content;

    public float MaxWidth
    {
        get => m_maxWidth;
        set => SetLimit(ref m_maxWidth, value);
    }

    public float MaxHeight
    {
        get => m_maxHeight;
        set => SetLimit(ref m_maxHeight, value);
    }

    public override float PreferredWidth
    {
        get => m_maxWidth > 0 && Content is { } content
            ? Math.Min(m_maxWidth, Math.Max(base.PreferredWidth, content.PreferredWidth))
            : base.PreferredWidth;
        set => base.PreferredWidth = value;
    }

    public override float PreferredHeight
    {
        get => m_maxHeight > 0 && Content is { } content
            ? Math.Min(m_maxHeight, Math.Max(base.PreferredHeight, content.PreferredHeight))
            : base.PreferredHeight;
        set => base.PreferredHeight = value;
    }

    /// <summary>What knows the size of the content: the first other element on the object, unless another is chosen.</summary>
    public ILayoutElement? Content
    {
        get
        {
            if (m_content is not null)
                return m_content;
            foreach (var component in Object.Components)
            {
                if (component is ILayoutElement element && !ReferenceEquals(component, this))
                    return element;
            }

            return null;
        }
        set => m_content = value;
    }

    private void SetLimit(ref float limit, float value)
    {
        if (SetPropertyUtility.SetStruct(ref limit, value) && IsActiveAndEnabled)
            Stage.CanvasUpdates.MarkLayout(Object);
    }
}
