namespace CrumbClub.Game.Shell;

/// <summary>What kind of point flying currency starts from.</summary>
public enum CurrencyFlyingPositionConversionType
{
    None,
    ScreenToCanvas,
    WorldSpaceToCanvas,
}
