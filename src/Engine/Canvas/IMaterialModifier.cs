namespace CrumbClub.Engine;

/// <summary>A component that replaces the material of the graphic on its object. Several work in component order.</summary>
public interface IMaterialModifier
{
    Material ModifyMaterial(Material material);
}
