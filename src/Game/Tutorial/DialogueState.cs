namespace CrumbClub.Game.Tutorial;

/// <summary>What becomes of the chef and the bubble.</summary>
public enum DialogueState
{
    Open,
    CloseWithBacking,
    Close,
}
