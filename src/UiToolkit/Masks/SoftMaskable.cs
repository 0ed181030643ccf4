using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Applies the soft masks on its object and above it to the graphic there. Other visuals on a canvas get their material
/// from it by calling <see cref="ModifyMaterial"/>.
/// </summary>
public sealed class SoftMaskable : Component, IMaterialModifier
{
    private bool m_hasWarned;

    /// <summary>Adds a <see cref="SoftMaskable"/> to every visible object of a branch that has none.</summary>
    public static void AddTo(SceneObject content)
    {
        using var components = new ListPoolScope<Component>();
        content.GetAllInChildren(components.List, includeInactive: true);
        foreach (var component in components.List)
        {
            if (component is Graphic or WorldVisual && component.Get<SoftMaskable>() is null)
                component.Object.Add<SoftMaskable>();
        }
    }

    public Material ModifyMaterial(Material material)
    {
        if (SoftMask.FindActive(Object) is not { } mask)
            return material;
        if (mask.GetMaterialReplacement(material) is { } replacement)
            return replacement;
        if (!m_hasWarned)
            Log.Warning(LogID.UI, "{0} does not support Soft Masking", Object.Name);
        m_hasWarned = true;
        return material;
    }

    /// <summary>Has the graphic look for its masks again.</summary>
    public void Invalidate() => Get<Graphic>()?.MarkMaterialDirty();

    protected override void OnEnable() => Invalidate();

    protected override void OnDisable() => Invalidate();

    protected override void OnParentChanged() => Invalidate();
}
