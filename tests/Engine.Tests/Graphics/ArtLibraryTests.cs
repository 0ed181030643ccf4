using System.Numerics;
using System.Runtime.CompilerServices;

namespace CrumbClub.Engine.Tests;

public sealed class ArtLibraryTests : IDisposable
{
    private const string c_flag =
        """
        <svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" viewBox="0 0 40 20">
          <g id="flag"><path id="left" d="M10 5H20V15H10Z" fill="#FFFFFF"/><path id="right" d="M20 5H30V15H20Z" fill="#808080"/></g>
          <circle id="hidden" display="none" cx="35" cy="5" r="5" fill="#00FF00"/>
        </svg>
        """;

    private readonly string m_folder = Directory.CreateTempSubdirectory("art").FullName;

    public ArtLibraryTests() => Add("flag", c_flag);

    public static string ShippedArt => Path.Combine(AppContext.BaseDirectory, "content", "art");

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Theory]
    [InlineData(null, null, null, "FFFFFFFF 808080FF 00000000")]
    [InlineData("right", null, null, "00000000 808080FF 00000000")]
    [InlineData(null, "left", "flag", "00000000 800000FF 00000000")]
    [InlineData(null, "right", "left", "FF0000FF 00000000 00000000")]
    [InlineData("hidden", null, "flag", "00000000 00000000 00FF00FF")]
    public void DrawsThePartsAskedForInTheirColours(string? only, string? hidden, string? tinted, string expected)
    {
        var sprite = new ArtLibrary(m_folder).Get("flag", new DrawingOptions
        {
            Only = only is null ? [] : [only],
            Hidden = hidden is null ? [] : [hidden],
            Tints = tinted is null ? new Dictionary<string, Colour>() : new() { [tinted] = Colour.Html("red") }
        });
        Assert.Equal(expected, $"{At(sprite, 15, 10)} {At(sprite, 25, 10)} {At(sprite, 35, 15)}");
    }

    [Fact]
    public void EmptyEdgesAreCutOffButForAPixelAndKeepTheirPlace()
    {
        var sprite = new ArtLibrary(m_folder, scale: 2).Get("flag");

        Assert.Equal(new Vector2(40, 20), sprite.Size);
        Assert.Equal(new Vector4(9.5f, 4.5f, 9.5f, 4.5f), sprite.Padding);
        Assert.Equal(new Vector2(42, 22), sprite.TextureRect.Size);
        Assert.Equal(new Rect(119, 109, 42, 22), sprite.DrawnPart(new Rect(100, 100, 80, 40)));
        Assert.Equal((1f, 0f), (sprite.AlphaAt(new Vector2(0.5f, 0.5f)), sprite.AlphaAt(new Vector2(0.1f, 0.5f))));
    }

    [Fact]
    public async Task PicturesThatNobodyHasLookedAtTakeNoRoomWhateverHappensToTheOthers()
    {
        var art = new ArtLibrary(m_folder);
        var (seen, asleep) = (art.Get("flag"), art.Get("flag", detail: 2));
        Assert.Equal("FFFFFFFF", At(seen, 15, 10));
        art.Tidy();
        await art.Rescale(2);

        Assert.Equal((true, false, new Vector2(40, 20)), (seen.IsDrawn, asleep.IsDrawn, asleep.Size));
        Assert.Equal(("FFFFFFFF", new Vector2(82, 42)), (At(asleep, 15, 10), asleep.TextureRect.Size));
    }

    [Fact]
    public void APictureMadeAheadAppearsAMomentLaterAndABrokenOneIsReported()
    {
        Add("broken", c_flag.Replace("</svg>", ""));
        var faults = 0;
        using var stage = new Stage(new SystemClock(), new Random(1)) { Art = new ArtLibrary(m_folder) { DrawsAhead = true } };
        stage.FaultHandler = (_, _) => faults++;
        var canvas = new SceneObject("canvas", null, hasArea: true);
        canvas.Add<Canvas>();
        var (flag, broken) = (Show("flag"), Show("broken"));
        stage.Step();
        Assert.Equal((0, false), (flag.Renderer.Mesh.VertexCount, flag.Sprite!.IsDrawn));

        Assert.True(SpinWait.SpinUntil(() => IsDone(stage, flag), TimeSpan.FromSeconds(20)));
        Assert.Equal((0, 1), (broken.Renderer.Mesh.VertexCount, faults));

        Image Show(string name)
        {
            var image = new SceneObject(name, canvas).Add<Image>();
            image.Sprite = stage.Art.Get(name);
            return image;
        }

        static bool IsDone(Stage stage, Image image)
        {
            stage.Step();
            return image.Renderer.Mesh.VertexCount > 0;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AtRestLargePicturesThatAreNotShownMakeRoomUnlessThePlayerReturnsMeanwhile(bool returns)
    {
        var clock = new ManualClock(new DateTime(2026, 12, 25, 0, 0, 0, DateTimeKind.Utc));
        using var stage = new Stage(clock, new Random(1)) { Art = new ArtLibrary(m_folder) };
        var canvas = new SceneObject("canvas", null, hasArea: true);
        canvas.Add<Canvas>();
        var (open, closed, small) = (Show(detail: 20), Show(detail: 21), Show(detail: 1));
        stage.Step();
        closed.Object.SetActive(false);
        small.Object.SetActive(false);
        stage.Art.DrawsAhead = true;
        stage.Art.TidySoon();
        for (var second = 1; second < 20; second++)
        {
            clock.Advance(1);
            if (returns && second == 6)
                stage.Input.Feed(new WindowEvent(WindowEventKind.PointerMoved));
            stage.Step();
        }
        Assert.Equal((true, returns, true), (open.Sprite!.IsDrawn, closed.Sprite!.IsDrawn, small.Sprite!.IsDrawn));
        Assert.Equal("FFFFFFFF", At(open.Sprite, 15, 10));

        closed.Object.SetActive(true);
        Assert.True(SpinWait.SpinUntil(() => IsShown(stage, closed), TimeSpan.FromSeconds(20)));
        Assert.Equal("FFFFFFFF", At(closed.Sprite, 15, 10));

        Image Show(float detail)
        {
            var image = new SceneObject("flag", canvas).Add<Image>();
            image.Sprite = stage.Art.Get("flag", detail: detail);
            return image;
        }

        static bool IsShown(Stage stage, Image image)
        {
            stage.Step();
            return image.Sprite!.IsDrawn && image.Renderer.Mesh.VertexCount > 0;
        }
    }

    [Fact]
    public void InPlayLargePicturesMoveTogetherAndSmallOnesStayWhereTheyAre()
    {
        using var art = new ArtLibrary(m_folder);
        var small = art.Get("flag");
        Assert.Equal("FFFFFFFF", At(small, 15, 10));
        art.Tidy();
        var large = Enumerable.Range(40, 20).Select(detail => art.Get("flag", detail: detail)).ToArray();
        var (crowd, pages) = (small.Texture, large.Select(static sprite => sprite.Texture).Distinct().ToArray());
        art.DrawsAhead = true;
        Assert.True(SpinWait.SpinUntil(IsTidy, TimeSpan.FromSeconds(20)));

        Assert.Same(crowd, small.Texture);
        Assert.All([small, .. large], static sprite => Assert.Equal("FFFFFFFF", At(sprite, 15, 10)));

        bool IsTidy()
        {
            art.Work(isDisturbing: true);
            return pages.All(static page => page.IsDestroyed);
        }
    }

    [Fact]
    public async Task SuitsItsSpritesToAnotherWindowSize()
    {
        var art = new ArtLibrary(m_folder);
        var sprite = art.Get("flag");
        var old = sprite.Texture;
        var notices = 0;
        art.Redrawn += () => notices++;
        await art.Rescale(2);

        Assert.Equal((1, true, new Vector2(42, 22)), (notices, old.IsDestroyed, sprite.TextureRect.Size));
        Assert.Equal("FFFFFFFF", At(sprite, 15, 10));
    }

    [Fact]
    public async Task NothingIsWrittenAnyMoreOnceItIsClosed()
    {
        var cache = Path.Combine(m_folder, "cache");
        var art = new ArtLibrary(m_folder, cache);
        var work = art.Prepare(Enumerable.Range(1, 400).Select(static size => new ArtRequest("flag", null, size / 50f)));
        SpinWait.SpinUntil(() => Directory.GetFiles(cache).Length > 3, TimeSpan.FromSeconds(20));
        art.Dispose();
        var left = Directory.GetFiles(cache).Order().ToArray();
        await work;
        Assert.InRange(left.Length, 3, 399);
        Assert.Equal(left, Directory.GetFiles(cache).Order());
    }


    [Fact]
    public void TidyingKeepsOnlyTheSpritesThatSomeoneHolds()
    {
        var art = new ArtLibrary(m_folder);
        GetAndForget(art);
        var held = art.Get("flag", detail: 5);
        art.Tidy();

        Assert.Equal(1, art.SpriteCount);
        Assert.Same(held, art.Get("flag", detail: 5));
        Assert.Equal("FFFFFFFF", At(held, 15, 10));
    }

    [Fact]
    public async Task ASecondStartReadsFinishedBitmapsUnlessTheyAreBroken()
    {
        var cache = Path.Combine(m_folder, "cache");
        await new ArtLibrary(m_folder, cache).Prepare([new ArtRequest("flag")]);
        var file = Assert.Single(Directory.GetFiles(cache));
        Add("flag", c_flag.Replace("#FFFFFF", "#0000FF"));
        await new ArtLibrary(m_folder, cache).Prepare([new ArtRequest("flag")]);
        // The blue flag's bitmap takes the white one's place: whoever reads it can't have drawn the file.
        File.Copy(Directory.GetFiles(cache).Single(other => other != file), file, overwrite: true);
        Add("flag", c_flag);
        var second = new ArtLibrary(m_folder, cache);
        await second.Prepare([new ArtRequest("flag")]);
        Assert.Equal("0000FFFF", At(second.Get("flag"), 15, 10));

        var blue = File.ReadAllBytes(file);
        for (var damaged = 0; damaged < blue.Length; damaged++)
        {
            blue[damaged] ^= 1;
            File.WriteAllBytes(file, blue);
            blue[damaged] ^= 1;
            Assert.Equal("FFFFFFFF", At(new ArtLibrary(m_folder, cache).Get("flag"), 15, 10));
        }
        File.WriteAllText(file, "crumbs");
        Assert.Equal("FFFFFFFF", At(new ArtLibrary(m_folder, cache).Get("flag"), 15, 10));
    }

    [Fact]
    public async Task EveryShippedDrawingBecomesASprite()
    {
        var art = new ArtLibrary(ShippedArt, scale: 0.125f);
        var names = Directory.GetFiles(ShippedArt, "*.svg", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(ShippedArt, path)[..^4].Replace('\\', '/')).ToArray();
        await art.Prepare(names.Select(name => new ArtRequest(name)));

        Assert.NotEmpty(names);
        Assert.All(names, name => Assert.True(art.Get(name).TextureRect.Width > 1, $"{name} is empty"));
        Assert.Equal(new Vector4(34, 38, 34, 34), art.Get("ui/card").Border);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void GetAndForget(ArtLibrary art)
    {
        for (var detail = 1; detail < 5; detail++)
            art.Get("flag", detail: detail);
    }

    private static string At(Sprite sprite, float x, float y)
    {
        var picture = sprite.DrawnPart(new Rect(Vector2.Zero, sprite.Size));
        if (!picture.Contains(new Vector2(x, y)))
            return "00000000";
        var place = sprite.TextureRect.Min + (new Vector2(x, y) - picture.Min) / picture.Size * sprite.TextureRect.Size;
        return Convert.ToHexString(sprite.Texture.Read((int)place.X, (int)place.Y, 1, 1));
    }

    private void Add(string name, string drawing) => File.WriteAllText(Path.Combine(m_folder, $"{name}.svg"), drawing);
}
