using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Keeps an object hidden once something above it was hidden.</summary>
public sealed class DisableOnHierarchyDisabled : Component
{
    protected override void OnDisable()
    {
        if (Object.ActiveSelf)
            Object.SetActive(false);
    }
}
