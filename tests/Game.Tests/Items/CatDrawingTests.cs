using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.Game;

[Collection("Screen")]
public sealed class CatDrawingTests : IDisposable
{
    private readonly CatStudio m_studio = new(1080, 1920);

    public void Dispose() => m_studio.Dispose();

    /// <summary>Everybody in their clothes and poses, also to look at: cats.png lies beside the tests.</summary>
    [Fact]
    public void EveryCatIsSeenInItsColours()
    {
        string[] families =
        [
            "berry", "sailor", "baker", "bee", "frog", "cowboy", "wizard", "dino", "knight", "astro", "disco", "lantern", "snow",
            "reef"
        ];
        var styles = CatStudio.Styles.IdleCatStyles;
        for (var i = 0; i < styles.Count; i++)
        {
            var cat = CatStudio.Seat(styles[i], Place(i), 0.34f);
            if (i % 4 != 3)
                cat.Wear(CatStudio.Outfit(families[i % families.Length]));
            var player = cat.Object.Add<ClipPlayer>();
            player.AddClips(CatStudio.Clips.All);
            player.Play(CatStudio.Clips.All[i / 4].Name);
        }

        m_studio.Step(6);
        var picture = m_studio.Photograph();
        picture.SavePng(Path.Combine(AppContext.BaseDirectory, "cats.png"));
        for (var i = 0; i < styles.Count; i++)
        {
            var (x, y) = ((int)(540 + Place(i).X * 100), (int)(960 - Place(i).Y * 100));
            AssertSeen(picture, styles[i].GetColour(styles[i].Feet), new(x - 40, y - 30), new(x + 40, y + 4));
        }

        static Vector2 Place(int i) => new(i % 4 * 2.6f - 3.9f, 6.8f - i / 4 * 2.7f);
    }

    [Fact]
    public void AnEarIsHiddenAsLongAsAnythingCoversIt()
    {
        var style = new CatStyle("test") { EarL = CatColourStyle.TertiaryColour, TertiaryColour = Colour.Html("#0000FF") };
        var cat = CatStudio.Seat(style, Vector2.Zero);
        var hood = new WornItem(new ItemVisual { Art = "items/baker_hat", HideLeftEar = true }, ItemType.Type1);
        var mask = new WornItem(new ItemVisual { Art = "items/baker_glasses", HideLeftEar = true }, ItemType.Type2);

        Assert.True(SeesBlue());
        cat.Wear([hood, mask]);
        Assert.False(SeesBlue());
        cat.Wear([mask]);
        Assert.False(SeesBlue());
        cat.Wear([]);
        Assert.True(SeesBlue());

        bool SeesBlue()
        {
            var picture = m_studio.Photograph();
            return Count(picture, pixel => pixel.B > 150 && pixel.R < 60 && pixel.G < 60) > 200;
        }
    }

    [Fact]
    public void MarkingsDifferAndScreensShowTheSameCat()
    {
        var style = new CatStyle("test");
        var cat = CatStudio.Seat(style, Vector2.Zero);
        var looks = new HashSet<int>();
        for (var pattern = CatFurPattern.None; pattern <= CatFurPattern.Markings9; pattern++)
        {
            style.PrimaryBodyPattern = pattern;
            cat.Style = style;
            looks.Add(Dark(m_studio.Photograph()));
        }
        Assert.Equal(10, looks.Count);

        var inWorld = Dark(m_studio.Photograph());
        cat.Object.SetActive(false);
        var canvas = new SceneObject("canvas", null, hasArea: true);
        canvas.Add<Canvas>();
        var portrait = new SceneObject("portrait", canvas);
        portrait.Rect.Size = new Vector2(600, 700);
        portrait.Add<CatDrawing>().Style = style;
        Assert.InRange(Dark(m_studio.Photograph()), inWorld * 0.98, inWorld * 1.02);

        static int Dark(Picture picture) => Count(picture, pixel => pixel.R + pixel.G + pixel.B < 120);
    }

    [Fact]
    public void ARowOfMovingCatsAllocatesNothing()
    {
        for (var i = 0; i < 45; i++)
        {
            var cat = CatStudio.Seat(CatStudio.Styles.IdleCatStyles[i % 3], new Vector2(i % 9 - 4, i / 9 * 2 - 5), 0.3f);
            cat.Wear(CatStudio.Outfit("sailor"));
            var player = cat.Object.Add<ClipPlayer>();
            player.AddClips(CatStudio.Clips.All);
            player.Play(CatClips.Idle);
            player.Play(CatClips.Blink, layer: 1);
        }
        m_studio.Step(600);
        Assert.Equal(0, Allocation.Of(() => m_studio.Step(30)));
        Assert.InRange(m_studio.Stage.Display.Picture.CommandCount, 1, 3);
    }

    private static int Count(Picture picture, Func<Colour32, bool> match)
    {
        var count = 0;
        for (var y = 0; y < picture.Height; y += 2)
        {
            for (var x = 0; x < picture.Width; x += 2)
                count += match(picture[x, y]) ? 1 : 0;
        }
        return count;
    }

    private static void AssertSeen(Picture picture, Colour32 colour, (int X, int Y) from, (int X, int Y) to)
    {
        for (var y = from.Y; y < to.Y; y++)
        {
            for (var x = from.X; x < to.X; x++)
            {
                var pixel = picture[x, y];
                if (Math.Abs(pixel.R - colour.R) + Math.Abs(pixel.G - colour.G) + Math.Abs(pixel.B - colour.B) < 24)
                    return;
            }
        }
        Assert.Fail($"nothing in #{colour.ToHtml()} around {from}");
    }
}
