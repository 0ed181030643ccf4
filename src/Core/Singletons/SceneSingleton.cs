namespace CrumbClub.Core;

/// <summary>Stands in a scene, and lives and dies with it.</summary>
[SingletonFlags(CreationFlags.None)]
public abstract class SceneSingleton<T> : BaseSingleton<T> where T : SceneSingleton<T>, new();
