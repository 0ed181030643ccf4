namespace CrumbClub.Engine;

/// <summary>Builds one scene: creates its tree and wires its components. The tree sleeps until it is complete.</summary>
public abstract class SceneBuilder
{
    /// <summary>Name of the scene's root object.</summary>
    public virtual string Name => GetType().Name;

    protected internal abstract void Build(SceneObject root);
}
