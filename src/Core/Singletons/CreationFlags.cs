namespace CrumbClub.Core;

/// <summary>How a singleton comes to be and how long it stays.</summary>
[Flags]
public enum CreationFlags
{
    None = 0,
    AllowAutomaticCreation = 1,
    AllowFindObjects = 2,
    DontDestroyOnLoad = 4
}
