using CrumbClub.Core;

namespace CrumbClub.UiToolkit;

/// <summary>One piece of a button's look, such as its background, its icon or its text.</summary>
public sealed class SuperButtonVisual : Poolable
{
    private List<ISuperButtonContentHandler>? m_contentHandlers;
    private List<SuperButtonVisualHandler>? m_visualHandlers;

    /// <summary>How a button is used at the moment; a toggle adds whether it is on.</summary>
    [Flags]
    public enum SelectionState
    {
        None = 0,
        Normal = 1,
        Highlighted = 2,
        Pressed = 4,
        Selected = 8,
        Disabled = 16,
        ToggleOn = 32
    }

    /// <summary>The types of buttons that have this piece, a bit for each; all of them unless set.</summary>
    public int ButtonTypeMask { get; set; } = ~0;

    private List<ISuperButtonContentHandler> ContentHandlers => m_contentHandlers ??= Find<ISuperButtonContentHandler>();

    private List<SuperButtonVisualHandler> VisualHandlers => m_visualHandlers ??= Find<SuperButtonVisualHandler>();

    /// <summary>Whether a button of that type has the piece and all that the piece is there to show.</summary>
    public bool CanShowVisual(int typeFlag, List<ISuperButtonContent> contents)
    {
        if ((typeFlag & ButtonTypeMask) == 0)
            return false;
        foreach (var handler in ContentHandlers)
        {
            if (!handler.HaveExpectedContent(contents))
                return false;
        }
        return true;
    }

    public void ApplyContent(List<ISuperButtonContent> contents)
    {
        foreach (var handler in ContentHandlers)
            handler.ApplyContent(contents);
    }

    public void OnSelectionStateChanged(SelectionState state, int buttonType, bool isImmediate)
    {
        foreach (var handler in VisualHandlers)
            handler.OnSelectionStateChanged(state, buttonType, isImmediate);
    }

    protected override void OnCloned()
    {
        m_contentHandlers = null;
        m_visualHandlers = null;
    }

    private List<T> Find<T>() where T : class
    {
        var found = new List<T>();
        Object.GetAllInChildren(found, includeInactive: true);
        return found;
    }
}
