namespace CrumbClub.Game.Items;

/// <summary>Which of a cat's five colours a part takes.</summary>
public enum CatColourStyle
{
    PrimaryColour,
    SecondaryColour,
    TertiaryColour,
    CheeckAndInnerEarColour,
    LineColour,
    None,
}
