namespace CrumbClub.Game.Tutorial;

/// <summary>Says what a lesson allows. As long as there are no lessons, that is everything.</summary>
public static class TutorialManager
{
    public static bool IsInSequence => false;

    /// <summary>Only the button that the lesson points at can be pressed.</summary>
    public static bool ForcedInput => false;

    public static bool IsBootTutorial => false;
}
