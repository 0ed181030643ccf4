namespace CrumbClub.Core;

/// <summary>A singleton that is placed in a scene and destroyed with it.</summary>
[SingletonFlags(CreationFlags.None)]
public abstract class SceneSingleton<T> : BaseSingleton<T> where T : SceneSingleton<T>, new();
