namespace CrumbClub.Engine;

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,
    Alt = 2,

    /// <summary>The key for shortcuts: Control, or Command on a Mac.</summary>
    Command = 4
}
