namespace CrumbClub.CatStudio;

/// <summary>The pages of the window, each with its tools.</summary>
internal enum Page
{
    Looks,
    Sheet,
    Outfits,
    Pieces,
}
