using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class SmartTextTests : StageFixture
{
    private readonly FixedWidthFont m_font = new();

    [Fact]
    public void DrawsLettersAndImagesEachFromTheirTexture()
    {
        var (sheet, other) = (new Texture(30, 30), new Texture(10, 10));
        var label = AddLabel("a<img=coin/><c=#FF0000><img=star/></c><img=lock/>");
        label.ImageSet = new InlineImageSet(Image("coin", sheet), Image("star", sheet, inherits: true), Image("lock", other));
        label.Outline = Colour.Black;
        Step();

        var renderer = label.Renderer;
        Assert.Equal([m_font.Texture, sheet, other], Enumerable.Range(0, 3).Select(renderer.GetTexture));
        Assert.Equal([2, 2, 1], Enumerable.Range(0, 3).Select(submesh => renderer.Mesh.Indices(submesh).Length / 6));
        Assert.Equal([Colour32.White, new Colour32(255, 0, 0), Colour32.White],
            renderer.Mesh.Vertices[8..].ToArray().Chunk(4).Select(corners => corners[0].Colour));

        label.Text = "abc";
        Step();
        Assert.Equal((1, 1), (renderer.MaterialCount, renderer.Mesh.SubmeshCount));
    }

    [Fact]
    public void TellsLayoutsItsSize()
    {
        var label = AddLabel("aaa bbb");
        label.Rect.Size = new Vector2(50, 100);
        label.FontSize = 11;

        Assert.Equal(72, label.PreferredWidth);
        Assert.Equal(22, label.PreferredHeight, 0.0001f);
    }

    [Fact]
    public void MarksTheLayoutOnlyForTextsThatTakeRoom()
    {
        var (vertices, layouts) = (0, 0);
        var label = AddLabel("");
        label.VerticesMarked += () => vertices++;
        label.LayoutMarked += () => layouts++;

        label.Text = null!;
        Assert.Equal((0, 0), (vertices, layouts));
        label.Text = "a";
        label.Text = "a";
        Assert.Equal((1, 1), (vertices, layouts));
        label.Text = "";
        Assert.Equal((2, 1), (vertices, layouts));
    }

    [Fact]
    public void ReadsItsGlyphsAgainWhenTheFontMadeItsTextureAnew()
    {
        var label = AddLabel("abc");
        Step();
        var requests = m_font.Requests;
        m_font.Rebuild();
        Step();
        Assert.True(m_font.Requests > requests);

        label.Enabled = false;
        requests = m_font.Requests;
        m_font.Rebuild();
        Step();
        Assert.Equal(requests, m_font.Requests);

        label.Enabled = true;
        Step();
        Assert.True(m_font.Requests > requests);
    }

    [Fact]
    public void AllLabelsHaveTheirLettersInTheFrameInWhichTheFontStartsAnew()
    {
        var font = new Font(Path.Combine(AppContext.BaseDirectory, "content", "fonts", "Fredoka-Bold.ttf"));
        var (height, hasStartedAnew) = (0, false);
        font.TextureRebuilt += _ => (height, hasStartedAnew) = (font.Texture.Height, hasStartedAnew || font.Texture.Height < height);
        var labels = new List<SmartText>();
        for (var size = 20; size < 80; size++)
        {
            labels.Add(AddLabel("The quick brown fox jumps 1234567890"));
            (labels[^1].Font, labels[^1].FontSize) = (font, size);
        }
        for (var size = 100; !hasStartedAnew; size++)
        {
            labels[30].FontSize = size;
            Step();
        }
        Assert.All(labels, label => Assert.Same(font.Texture, label.Renderer.GetTexture(0)));
    }

    [Fact]
    public void ALineThatReadsNoMarkupShowsWhatWasWritten()
    {
        var line = Add<GameText>();
        (line.Font, line.RichText, line.Text) = (m_font, false, "<3");
        Step();
        Assert.Equal(2, line.Generator.CharacterCount);
    }

    [Fact]
    public void ACopyHasATextOfItsOwn()
    {
        var original = AddLabel("abc");
        Step();
        var copy = original.Object.Clone(Canvas.Object).Get<SmartText>()!;
        copy.Text = "d";
        Step();

        Assert.Equal((3, 1), (original.Generator.CharacterCount, copy.Generator.CharacterCount));
    }

    [Fact]
    public void FollowsTheThemesColours()
    {
        MasterColourList.Instance = new MasterColourList([new("gold", Colour.White)],
            new OverrideColourList("event", [new("gold", Colour.Black)]));
        try
        {
            var label = AddLabel("<c=gold>a</c>");
            Step();
            MasterColourList.Instance.SetActiveOverride("event");
            Step();
            Assert.Equal(new Colour32(0, 0, 0), label.Renderer.Mesh.Vertices[0].Colour);

            label.Object.SetActive(false);
            MasterColourList.Instance.UnsetActiveOverride();
            label.Object.SetActive(true);
            Step();
            Assert.Equal(Colour32.White, label.Renderer.Mesh.Vertices[0].Colour);
        }
        finally
        {
            MasterColourList.Instance = null;
        }
    }

    [Fact]
    public void ACounterThatChangesEveryFrameCostsNoMemory()
    {
        string[] numbers = ["<b>1,234</b> <c=#FF0000>K</c>", "<b>1,235</b> <c=#FF0000>K</c>"];
        var label = AddLabel("");
        label.BidiSetting = BidiSetting.DetectFromText;
        label.BestFit = true;
        for (var i = 0; i < 10; i++)
            Show(i);

        Assert.Equal(0, Allocation.Of(() =>
        {
            for (var i = 0; i < 50; i++)
                Show(i);
        }));

        void Show(int i)
        {
            label.Text = numbers[i % 2];
            Step();
        }
    }

    [Fact]
    public void RunsAsAllLabelsDoWhereItLeavesThatToThem()
    {
        var label = AddLabel("\u05D0");
        label.BidiSetting = BidiSetting.UseGlobalFlag;
        Assert.Equal((RightToLeftMode.CheckGlobalFlag, BidiMode.Off), (label.RtlMode, Direction()));
        SmartText.GlobalBidiMode = BidiMode.RightToLeft;
        Assert.Equal(BidiMode.RightToLeft, Direction());
        label.RtlMode = RightToLeftMode.Always;
        Assert.Equal(BidiMode.Off, Direction());
        SmartText.GlobalBidiMode = BidiMode.Off;

        BidiMode Direction() => label.GetGenerationSettings(Vector2.Zero).BidiMode;
    }

    private static InlineImageInfo Image(string key, Texture texture, bool inherits = false) =>
        new() { Key = key, Source = () => new Sprite(texture), InheritColour = inherits };

    private SmartText AddLabel(string text)
    {
        var label = Add<SmartText>();
        label.Rect.Size = new Vector2(1000, 100);
        label.Font = m_font;
        label.Text = text;
        return label;
    }
}
