namespace CrumbClub.Engine;

/// <summary>Has everything below its object drawn as one piece: sorted inside, and as a whole at one place in the world.</summary>
public sealed class SortingGroup : Component
{
    private int m_layer = SortingLayers.Default;
    private int m_order;

    public string SortingLayer
    {
        get => SortingLayers.Names[m_layer];
        set
        {
            m_layer = SortingLayers.IndexOf(value);
            Stage.MarkTreeChanged();
        }
    }

    public int SortingOrder
    {
        get => m_order;
        set
        {
            m_order = value;
            Stage.MarkTreeChanged();
        }
    }

    internal int LayerIndex => m_layer;

    internal SortedScope Content { get; private set; } = new();

    protected internal override void OnCloned() => Content = new SortedScope();

    protected override void OnEnable() => Stage.MarkTreeChanged();

    protected override void OnDisable() => Stage.MarkTreeChanged();
}
