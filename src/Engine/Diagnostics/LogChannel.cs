namespace CrumbClub.Engine;

public enum LogChannel
{
    Information,
    Warning,
    Error,
}
