namespace CrumbClub.Services;

/// <summary>A stretch of a score: its harmony, its tune and the accompaniments that it may have.</summary>
internal sealed class SectionDefinition
{
    public string Chords { get; set; } = "";
    public string[] Band { get; set; } = [];
    public PartDefinition[] Parts { get; set; } = [];
}
