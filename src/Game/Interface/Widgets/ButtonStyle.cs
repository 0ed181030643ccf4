using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>How a button looks and sounds in one of its states.</summary>
public sealed class ButtonStyle
{
    public ButtonState State { get; init; }

    /// <summary>The button's body.</summary>
    public Sprite? Base { get; init; }

    /// <summary>What lies on the body.</summary>
    public Sprite? Top { get; init; }

    public Colour PrimaryTextColour { get; init; } = Colour.White;

    public Colour SecondaryTextColour { get; init; } = Colour.White;

    /// <summary>The dark edge around both texts; none on pale buttons.</summary>
    public Colour? TextOutline { get; init; }

    /// <summary>Heard when the button is pressed.</summary>
    public string SFXEvent { get; init; } = "";
}
