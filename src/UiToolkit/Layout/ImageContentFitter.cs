using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Scales its object so that the part of it that matters fills the parent's height or width, or covers the parent.
/// </summary>
public sealed class ImageContentFitter : Component
{
    public enum FitMode
    {
        None,
        FitHeight,
        FitWidth,

        /// <summary>Covers the parent and reaches over its edges along one axis.</summary>
        BestFit
    }

    private FitMode m_fitMode;
    private Rect m_contentRect;
    private Vector2 m_fittedParentSize;

    public FitMode ContentFitMode
    {
        get => m_fitMode;
        set
        {
            if (SetPropertyUtility.SetStruct(ref m_fitMode, value))
                Fit();
        }
    }

    /// <summary>The part that matters, in the object's own space.</summary>
    public Rect ContentRect
    {
        get => m_contentRect;
        set
        {
            if (SetPropertyUtility.SetStruct(ref m_contentRect, value))
                Fit();
        }
    }

    private Vector2 ParentSize => Object.Parent?.Transform is RectTransform parent ? parent.Size : Vector2.Zero;

    protected override void OnEnable() => Fit();

    protected override void OnAreaChanged() => Fit();

    protected override void OnLateUpdate()
    {
        if (ParentSize != m_fittedParentSize)
            Fit();
    }

    private void Fit()
    {
        if (!IsActiveAndEnabled)
            return;
        m_fittedParentSize = ParentSize;
        if (m_fitMode == FitMode.None)
            return;

        var scale = new Vector2(
            m_contentRect.Width == 0 ? 1 : m_fittedParentSize.X / m_contentRect.Width,
            m_contentRect.Height == 0 ? 1 : m_fittedParentSize.Y / m_contentRect.Height);
        var chosen = m_fitMode switch
        {
            FitMode.FitHeight => scale.Y,
            FitMode.FitWidth => scale.X,
            _ => Math.Max(scale.X, scale.Y)
        };
        Rect.ScaleTo(chosen);
        Rect.AnchoredPosition = -m_contentRect.Centre * Rect.LocalScale;
    }
}
