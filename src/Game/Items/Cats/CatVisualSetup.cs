using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Items;

/// <summary>A cat in the world: its look, its clothes, its movements and the generator it belongs to.</summary>
public sealed class CatVisualSetup : PoolableObject
{
    private BaseGenerator? m_generator;

    public CatStyle? CatStyle { get; private set; }

    public CatItems? CatItems => Get<CatItems>();

    /// <summary>Whose cat it is; none for a rival.</summary>
    public string? GeneratorID => m_generator?.ID;

    /// <summary>The layer it is drawn in; things that belong to the cat take the same one.</summary>
    public string SortingLayerName { get; private set; } = "";

    private CatDrawing Drawing => Get<CatDrawing>()!;

    /// <summary>Shows a look. The cat follows its generator, if it has one, and wears its clothes unless told otherwise.</summary>
    public void SetCatStyle(CatStyle style, BaseGenerator? generator, string sortingLayer, bool ignoreItems)
    {
        CatStyle = style;
        UpdateCat();
        Get<CatFanAnimator>()?.Initialize(generator);
        Get<CatAnimator>()?.Initialize(generator);
        m_generator = generator;
        SetSortingLayer(sortingLayer);
        if (!ignoreItems)
            SetCatItemVisuals();
    }

    /// <summary>Moves the cat to a layer of the picture; an empty name means the default one.</summary>
    public void SetSortingLayer(string layerName)
    {
        SortingLayerName = layerName;
        Drawing.SortingLayer = layerName.Length > 0 ? layerName : "Default";
    }

    public void SetCatItemVisuals()
    {
        if (CatStyle is not null)
            CatItems?.Initialize(m_generator, CatStyle.ItemsVisuals, false);
    }

    /// <summary>Takes over colours, markings and size after the look was changed.</summary>
    public void UpdateCat()
    {
        if (CatStyle is null)
            return;
        Drawing.Style = CatStyle;
        Transform.LocalScale = CatStyle.GetScale();
    }

    public override void ResetReadyForReuse()
    {
        CatItems?.Reset();
        Object.SetActive(false);
    }

    protected override void OnStart() => UpdateCat();
}
