namespace CrumbClub.Engine;

/// <summary>An area that the pointer can hit though nothing is drawn there.</summary>
public sealed class HitArea : Graphic
{
    protected override void FillMesh(Mesh mesh)
    {
    }
}
