namespace CrumbClub.Engine;

/// <summary>Says how much room its object wants. A negative size means that it has no wish.</summary>
public interface ILayoutElement
{
    float MinWidth { get; }

    float PreferredWidth { get; }

    /// <summary>Share of the room that is left over.</summary>
    float FlexibleWidth { get; }

    float MinHeight { get; }

    float PreferredHeight { get; }

    float FlexibleHeight { get; }

    /// <summary>On one object, the element of highest priority is heard; among equals the largest wish.</summary>
    int LayoutPriority { get; }

    /// <summary>Called before the widths are read; those below are done.</summary>
    void CalculateLayoutInputHorizontal();

    /// <summary>Called before the heights are read, when the width is final.</summary>
    void CalculateLayoutInputVertical();
}
