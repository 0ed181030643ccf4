namespace CrumbClub.Localisation;

public partial class LocalisationManager
{
    /// <summary>How each unit of a duration is written; {0} is its count.</summary>
    public readonly record struct TimeSpanFormat(string Days, string Hours, string Minutes, string Seconds);
}
