namespace CrumbClub.Game.Clicker;

/// <summary>Whom a buff can aim at by name; any other target is the id of a cat.</summary>
public enum BuffTargetType
{
    Global,
    Clicker,
    Idle,
    Progression,
    Wallet,
}
