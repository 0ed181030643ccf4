using CrumbClub.Engine;

namespace CrumbClub.Game.Tutorial;

/// <summary>The name by which a lesson finds a button.</summary>
public sealed class TutorialUberButtonID : Component
{
    public string ID { get; set; } = "";

    /// <summary>The back key doesn't press it in place of the player.</summary>
    public bool IgnoreBackButton { get; set; }
}
