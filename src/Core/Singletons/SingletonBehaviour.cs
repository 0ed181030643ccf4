namespace CrumbClub.Core;

/// <summary>Created when first asked for, never searched for; outlives scenes.</summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.DontDestroyOnLoad)]
public abstract class SingletonBehaviour<T> : BaseSingleton<T> where T : SingletonBehaviour<T>, new();
