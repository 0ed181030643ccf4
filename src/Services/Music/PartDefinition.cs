namespace CrumbClub.Services;

/// <summary>One musician's part, with the instruments and notes that there are to choose from.</summary>
internal sealed class PartDefinition
{
    public string[] Play { get; set; } = [];
    public string[] Notes { get; set; } = [];
    public float Gain { get; set; } = 1;

    /// <summary>How often the part joins in.</summary>
    public float Chance { get; set; } = 1;
}
