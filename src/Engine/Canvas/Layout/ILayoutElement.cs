namespace CrumbClub.Engine;

/// <summary>Says how much room its object wants. A negative size means that it requests none.</summary>
public interface ILayoutElement
{
    float MinWidth { get; }

    float PreferredWidth { get; }

    /// <summary>Share of the room that is left over.</summary>
    float FlexibleWidth { get; }

    float MinHeight { get; }

    float PreferredHeight { get; }

    float FlexibleHeight { get; }

    /// <summary>Among several elements on one object the highest priority wins, and among equals the largest size.</summary>
    int LayoutPriority { get; }

    /// <summary>Called before the widths are read, and after the same call on everything below.</summary>
    void CalculateLayoutInputHorizontal();

    /// <summary>Called before the heights are read, when the width is final.</summary>
    void CalculateLayoutInputVertical();
}
