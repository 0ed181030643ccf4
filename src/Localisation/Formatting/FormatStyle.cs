namespace CrumbClub.Localisation;

/// <summary>Which parts of a point in time are written.</summary>
public enum FormatStyle
{
    DateAndTime,
    DateOnly,
    TimeOnly
}
