using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Tools;

namespace CrumbClub.CatStudio;

/// <summary>What the command line asks for. A window begins with the first of several.</summary>
internal sealed class Options : ToolOptions
{
    public const string Usage = """
        dotnet run --project tools/CatStudio                        a window to make looks of cats and try clothes on
        dotnet run --project tools/CatStudio -- --pictures FOLDER   pictures without a display

          --page NAME,NAME      looks, sheet, outfits or pieces; pictures show all of them unless given
          --table NAME,NAME     the looks of base, hired, party, rivals or patterns, or all; hired unless given
          --cat ID              the look to begin with
          --outfit ID,ID        outfits to try on, such as outfit_berry, or all
          --piece NAME          what the names of drawings in content/art/items begin with: moon for moon_hat.svg
          --size 540x960        of the window
        """;

    private static readonly Lazy<ItemFanDatabase> s_outfits =
        new(static () => DefinitionManager.Load<ItemFanDatabase>(DefinitionManager.Folder));

    private static readonly Lazy<CatStyleDatabases> s_looks =
        new(static () => DefinitionManager.Load<CatStyleDatabases>(DefinitionManager.Folder));

    public IReadOnlyList<Page> Pages { get; private set; } = Enum.GetValues<Page>();

    public IReadOnlyList<LookTable> Tables { get; private set; } = [LookTable.Hired];

    public string? Cat { get; private set; }

    public IReadOnlyList<string> Outfits { get; private set; } = [s_outfits.Value.Definitions[0].ID];

    public string Piece { get; private set; } = "";

    protected override bool Take(string name, string value)
    {
        switch (name)
        {
            case "--page":
                Pages = Find(value, "page", Enum.GetValues<Page>(), static page => $"{page}");
                return true;
            case "--table":
                Tables = Find(value, "table", LookTable.All, static table => table.Name);
                return true;
            case "--cat":
                Cat = value;
                return true;
            case "--outfit":
                Outfits = Find(value, "outfit", [.. s_outfits.Value.Definitions.Select(static outfit => outfit.ID)], static id => id);
                return true;
            case "--piece":
                using (var art = new ArtLibrary(Studio.ArtFolder))
                    Piece = PieceDrawings.Find(art, value).Any() ? value : throw new FormatException(PieceDrawings.TellMissing(value));
                return true;
            default:
                return false;
        }
    }

    protected override void Finish()
    {
        if (Cat is not null)
            Cat = FindOne(Cat, "cat", Tables[0].Find(s_looks.Value), static look => look.ID!).ID;
    }
}
