namespace CrumbClub.Game.Tutorial;

/// <summary>Whether the chef and the speech bubble are shown, or hidden with or without the shade behind them.</summary>
public enum DialogueState
{
    Open,
    CloseWithBacking,
    Close,
}
