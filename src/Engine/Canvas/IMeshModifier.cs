namespace CrumbClub.Engine;

/// <summary>A component that changes what the graphics on its object drew. Several work in component order.</summary>
public interface IMeshModifier
{
    void ModifyMesh(Mesh mesh);
}
