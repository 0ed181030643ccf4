namespace CrumbClub.Game.Tutorial;

/// <summary>How the chef looks and sounds.</summary>
public enum TutorialCharacterEmotion
{
    Normal,
    Happy,
    Excited,
}
