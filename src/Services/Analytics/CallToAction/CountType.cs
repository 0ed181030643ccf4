namespace CrumbClub.Services;

/// <summary>What the player did with an offer.</summary>
public enum CountType
{
    Impression,
    Click,
    Conversion,
    Skip,
}
