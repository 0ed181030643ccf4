namespace CrumbClub.Game.Interface;

/// <summary>What a button says about itself.</summary>
public enum ButtonState
{
    Standard,

    /// <summary>Do this now.</summary>
    CTA,

    Disabled,
}
