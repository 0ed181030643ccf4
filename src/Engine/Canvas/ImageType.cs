namespace CrumbClub.Engine;

public enum ImageType
{
    /// <summary>Stretched over the whole area.</summary>
    Simple,

    /// <summary>Corners keep their size; edges and centre stretch.</summary>
    Sliced,

    /// <summary>Repeated from the lower left corner.</summary>
    Tiled,

    /// <summary>Shown in part, by fill amount.</summary>
    Filled
}
