namespace CrumbClub.Game.Tutorial;

/// <summary>A line somebody says to the player.</summary>
public sealed class TutorialDialogue
{
    /// <summary>Seconds before the player can dismiss a line.</summary>
    public const double MinWaitTime = 0.5;

    /// <summary>Text key of the speaker's name.</summary>
    public string CharacterName { get; init; } = "";

    /// <summary>Text key of the line.</summary>
    public string Dialogue { get; init; } = "";

    public bool HasBacking { get; init; }

    public bool TapToContinue { get; init; }

    public TutorialCharacterEmotion TutorialCharacterEmotion { get; init; }
}
