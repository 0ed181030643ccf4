using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.Game;

/// <summary>All cats of the game side by side. To look at them, name a folder in the variable PICTURES.</summary>
[Collection("Screen")]
public sealed class CatSheetTests : IDisposable
{
    private const int c_columns = 5;
    private const int c_cellWidth = 210;
    private const int c_cellHeight = 300;
    private const float c_size = 0.36f;

    private readonly CatStudio m_studio = new(1080, 1920);

    public static TheoryData<string> Sheets => ["base", "hired", "party", "rivals", "patterns"];

    public void Dispose() => m_studio.Dispose();

    [Theory]
    [MemberData(nameof(Sheets))]
    public void EveryCatLooksLikeSomebodyElse(string sheet)
    {
        var styles = sheet switch
        {
            "base" => CatStudio.Styles.BaseCatStyles,
            "hired" => CatStudio.Styles.IdleCatStyles,
            "party" => CatStudio.Styles.EventIdleCatStyles,
            "rivals" => CatStudio.Styles.AdversaryCatStyles,
            _ => CatStudio.Styles.PatternTemplates
        };
        for (var i = 0; i < styles.Count; i++)
        {
            var feet = new Vector2(15 + (i % c_columns + 0.5f) * c_cellWidth - 540, 960 - (i / c_columns + 1) * c_cellHeight) / 100;
            var cat = CatStudio.Seat(styles[i], feet, c_size * styles[i].Size);
            cat.Wear(Clothes(styles[i]));
        }
        var picture = m_studio.Photograph();
        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder)
            picture.SavePng(Path.Combine(folder, $"cats-{sheet}.png"));

        for (var i = 0; i < styles.Count; i++)
        {
            for (var other = 0; other < i; other++)
                Assert.True(Difference(picture, i, other) > 0.01, $"{styles[i].ID} looks like {styles[other].ID}");
        }
    }

    private static IEnumerable<WornItem> Clothes(CatStyle style) =>
        from item in style.ItemsVisuals.Select((id, place) => (Visual: CatStudio.Clothes.GetVisualByID(id), Type: (ItemType)place))
        where item.Visual is not null
        select new WornItem(item.Visual, item.Type);

    /// <summary>Share of the points that two cats show in clearly different colours.</summary>
    private static double Difference(Picture picture, int one, int other)
    {
        var different = 0;
        for (var y = 0; y < c_cellHeight; y += 4)
        {
            for (var x = 0; x < c_cellWidth; x += 4)
            {
                var (a, b) = (At(one), At(other));
                if (Math.Abs(a.R - b.R) + Math.Abs(a.G - b.G) + Math.Abs(a.B - b.B) > 40)
                    different++;

                Colour32 At(int cat) => picture[15 + cat % c_columns * c_cellWidth + x, cat / c_columns * c_cellHeight + y];
            }
        }
        return different / (c_cellWidth * c_cellHeight / 16.0);
    }
}
