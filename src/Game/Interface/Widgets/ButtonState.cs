namespace CrumbClub.Game.Interface;

/// <summary>What a button says about itself.</summary>
public enum ButtonState
{
    Standard,

    /// <summary>Call to action: what the player should press next.</summary>
    CTA,

    Disabled,
}
