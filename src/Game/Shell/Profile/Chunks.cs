namespace CrumbClub.Game.Shell;

/// <summary>The records of the profile, by the ids they have in the save.</summary>
public enum Chunks : ushort
{
    INVALID,
    Wallet,
    Generators,
    Progression,
    Skills,
    Events,
    Stickers,
    PrestigeSkills,
    Stats,
    Items,
    Tracking,
    Multiplier,
    Store,
    CatStyle,
    TowerProgression,
    Social,
}
