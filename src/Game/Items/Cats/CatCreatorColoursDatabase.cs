using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>The colours that players can give their own cats. Share codes name them by their place in this list.</summary>
public sealed class CatCreatorColoursDatabase : List<Colour>
{
    /// <summary>The colour at a place, or the first one and false.</summary>
    public bool GetColourByIndex(int index, out Colour colour)
    {
        var isKnown = index >= 0 && index < Count;
        colour = this[isKnown ? index : 0];
        return isKnown;
    }

    /// <summary>The first place of a colour; 0 for one that isn't in the list.</summary>
    public int GetIndexOfColour(Colour colour) => Math.Max(IndexOf(colour), 0);
}
