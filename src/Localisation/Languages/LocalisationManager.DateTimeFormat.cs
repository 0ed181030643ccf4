namespace CrumbClub.Localisation;

public partial class LocalisationManager
{
    /// <summary>How dates ({0} day, {1} month, {2} year) and times ({0} hour, {1} minute, {2} AM or PM) are written.</summary>
    public readonly record struct DateTimeFormat(
        string DateFormat,
        string[]? LongMonths,
        string[]? ShortMonths,
        string TimeFormat,
        bool Is24Hour,
        string? AM,
        string? PM,
        bool UseMonthNames);
}
