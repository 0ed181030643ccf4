namespace CrumbClub.Core;

public enum PrewarmState
{
    NoPrewarm,
    Prewarming,
    Prewarmed,
}
