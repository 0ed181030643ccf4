namespace CrumbClub.Core;

/// <summary>Found in the loaded scenes or created when first asked for; outlives scenes.</summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.AllowFindObjects | CreationFlags.DontDestroyOnLoad)]
public abstract class Singleton<T> : BaseSingleton<T> where T : Singleton<T>, new();
