using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.CatStudio;

/// <summary>All looks of a table on one sheet, each with its id.</summary>
internal static class SheetPage
{
    private const float c_left = 36;
    private const float c_top = 530;
    private const float c_width = 1008;
    private const float c_height = 1290;
    private const float c_nameHeight = 64;

    /// <summary>What a cat takes with its tail and a hat, measured as its template is.</summary>
    private static readonly Vector2 s_cat = new(6.2f, 7.8f);

    public static void Build(SceneObject page, Options options)
    {
        var generator = page.Add<LegalCheckCatGenerator>();
        var sheet = Kit.Area(page, 0, 0, 0, 0, "Sheet");
        var names = Kit.Area(page, c_left, c_top, c_width, c_height, "Names");
        generator.CatTemplate = ToolCats.NewCat(sheet);
        generator.CatTemplate.Object.Rect.Size = ToolCats.Size;
        generator.Generated += () => Label(names, generator);
        TableChoices.Add(page, options, chosen =>
        {
            generator.Database = chosen;
            Arrange(generator, sheet);
        }).Chosen += generator.GenerateCats;
        KeyButton.Add(page, 290, 396, 500, "Draw all cats", Key.Space, "Space", ButtonState.CTA);
    }

    /// <summary>Makes the cats as large as the sheet has room for.</summary>
    private static void Arrange(LegalCheckCatGenerator generator, SceneObject sheet)
    {
        var columns = 3;
        while ((generator.Database.Count + columns - 1) / columns * RowHeight(columns) > c_height)
            columns++;
        var scale = c_width / columns / s_cat.X;
        generator.XCount = columns;
        // Rows follow each other downwards.
        (generator.XOffset, generator.YOffset) = (s_cat.X, -RowHeight(columns) / scale);
        sheet.Transform.LocalScale = new Vector2(scale);
        sheet.Rect.PlaceFromTop(c_left + c_width / columns / 2, c_top + RowHeight(columns) - c_nameHeight, 0, 0);
    }

    private static float RowHeight(int columns) => c_width / columns * s_cat.Y / s_cat.X + c_nameHeight;

    private static void Label(SceneObject names, LegalCheckCatGenerator generator)
    {
        foreach (var name in names.Children)
            name.Destroy();
        var (columns, width) = (generator.XCount, c_width / generator.XCount);
        for (var i = 0; i < generator.Cats.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var name = Kit.Label(
                names, column * width + 4, (row + 1) * RowHeight(columns) - c_nameHeight, width - 8, c_nameHeight,
                TextLook.Reading(TextLook.Least), alignment: Alignment.UpperCentre);
            name.MinSize = 16;
            name.Text = generator.Cats[i].CatStyle!.ID!.Replace('_', ' ');
        }
    }
}
