namespace CrumbClub.Game.Items;

/// <summary>Where on a cat an outfit piece is worn: hat, glasses, top, spoon.</summary>
public enum ItemType
{
    Type1,
    Type2,
    Type3,
    Type4,
    Count,
}
