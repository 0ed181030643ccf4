namespace CrumbClub.Engine;

/// <summary>Something drawn in the world, by sorting layer, then order, then place in the tree.</summary>
public abstract class WorldVisual : Visual
{
    private int m_layer = SortingLayers.Default;
    private int m_order;
    private Colour m_colour = Colour.White;

    public string SortingLayer
    {
        get => SortingLayers.Names[m_layer];
        set => Sort(SortingLayers.IndexOf(value), m_order);
    }

    /// <summary>Higher ones are drawn over lower ones of the same layer.</summary>
    public int SortingOrder
    {
        get => m_order;
        set => Sort(m_layer, value);
    }

    /// <summary>Multiplies all that it shows.</summary>
    public Colour Colour
    {
        get => m_colour;
        set
        {
            if (m_colour == value)
                return;
            m_colour = value;
            Stage.MarkPictureChanged();
        }
    }

    internal int LayerIndex => m_layer;

    private void Sort(int layer, int order)
    {
        if (m_layer == layer && m_order == order)
            return;
        (m_layer, m_order) = (layer, order);
        Stage.MarkTreeChanged();
    }
}
