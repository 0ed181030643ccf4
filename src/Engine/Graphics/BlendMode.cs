namespace CrumbClub.Engine;

public enum BlendMode
{
    Normal,

    /// <summary>Adds light to what is behind.</summary>
    Additive
}
