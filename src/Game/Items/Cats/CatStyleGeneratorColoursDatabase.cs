namespace CrumbClub.Game.Items;

/// <summary>Palettes from which cats get their colours by chance.</summary>
public sealed class CatStyleGeneratorColoursDatabase : List<ColourPallete>
{
    public List<ColourPallete> ColourPalletes => this;
}
