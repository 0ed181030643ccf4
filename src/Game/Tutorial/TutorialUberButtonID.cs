using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Tutorial;

/// <summary>The name by which a lesson finds a button.</summary>
public sealed class TutorialUberButtonID : Component
{
    public string ID { get; set; } = "";

    /// <summary>Shows what the button sells, so a lesson lights all of it.</summary>
    public RectTransform? Card { get; set; }

    /// <summary>The back key doesn't press it in place of the player, as it never does where something would be paid.</summary>
    public bool IgnoreBackButton
    {
        get => field || Get<UberButton>() is { CostsSomething: true };
        set;
    }
}
