namespace CrumbClub.Engine;

/// <summary>A scene on its way into the tree. It can be waited for in a sequence.</summary>
public sealed class SceneLoad : Wait
{
    internal SceneLoad(SceneBuilder builder) => Builder = builder;

    /// <summary>The scene's root, once it is built; none when that failed.</summary>
    public SceneObject? Root { get; internal set; }

    public bool IsDone { get; internal set; }

    internal SceneBuilder Builder { get; }

    internal override bool IsOver(Stage stage) => IsDone;
}
