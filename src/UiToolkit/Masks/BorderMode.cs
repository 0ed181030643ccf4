namespace CrumbClub.UiToolkit;

/// <summary>How a soft mask lays its sprite over its rectangle.</summary>
public enum BorderMode
{
    /// <summary>Stretched as a whole.</summary>
    Simple,

    /// <summary>The borders keep their size.</summary>
    Sliced,

    /// <summary>The borders keep their size, and so does what lies between them: it repeats.</summary>
    Tiled
}
