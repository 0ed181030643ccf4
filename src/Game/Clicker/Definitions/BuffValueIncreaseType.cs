namespace CrumbClub.Game.Clicker;

/// <summary>The curves by which a buff grows with its level.</summary>
public enum BuffValueIncreaseType
{
    TypeA,
    TypeB,
    TypeC,
    TypeD,
    TypeE,
    TypeF,
    TypeG,
    TypeH,
}
