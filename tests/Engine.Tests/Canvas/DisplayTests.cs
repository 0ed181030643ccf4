using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class DisplayTests : CanvasFixture
{
    private static readonly Colour32 s_red = Colour.FromRgb(0xFF0000);
    private static readonly Colour32 s_green = Colour.FromRgb(0x00FF00);
    private static readonly Colour32 s_blue = Colour.FromRgb(0x0000FF);
    private static readonly Colour32 s_white = Colour32.White;

    private DrawList Picture => Stage.Display.Picture;

    [Fact]
    public void ACanvasDrawsItsTreeAndOwnSortingPartsOnTop()
    {
        var raised = Add(Root, s_red);
        var raisedCanvas = raised.Object.Add<Canvas>();
        Add(Root, s_green);
        Add(Root, s_blue);
        Step();
        Assert.Equal([s_red, s_green, s_blue], Picture.QuadColours());

        raisedCanvas.OverridesSorting = true;
        raisedCanvas.SortingLayer = "Tutorial";
        Root.Children[1].SiblingIndex = 2;
        Step();
        Assert.Equal([s_blue, s_green, s_red], Picture.QuadColours());
        Root.SetActive(false);
        Step();
        Assert.Empty(Picture.QuadColours());
    }

    [Fact]
    public void GroupsFadeAndMasksCutWhatIsBelowThem()
    {
        var panel = Add(Root, s_white).Object;
        panel.Add<RectMask>();
        panel.Rect.Size = new Vector2(200);
        var inner = new SceneObject("inner", panel);
        inner.Rect.Position = new Vector2(100, 0);
        inner.Add<RectMask>();
        Add(inner, s_white);
        panel.Add<CanvasGroup>().Alpha = 0.5f;
        inner.Add<CanvasGroup>().Alpha = 0.5f;
        Step();
        Assert.Equal([128, 64], Picture.QuadColours().Select(static colour => colour.A));
        Assert.Equal([null, new Rect(50, -50, 50, 100)], Picture.Commands.ToArray().Select(static command => command.Clip));
    }

    [Fact]
    public void ACopiedPanelIsDrawnOnItsOwn()
    {
        var panel = Add(Root, s_red);
        panel.Object.Add<Mask>();
        panel.Object.Add<VerticalLayoutGroup>();
        Add(panel.Object, s_green);
        Step();
        var copy = panel.Object.Clone(Root);
        copy.Get<Panel>()!.Colour = Colour.FromRgb(0x0000FF);
        copy.Children[0].Rect.Size = new Vector2(30);
        Step();
        // Each mask is drawn again after its child.
        Assert.Equal([s_red, s_green, s_red, s_blue, s_green, s_blue], Picture.QuadColours());
        Assert.Equal((100, 30), (Picture.Quad(1).Width, Picture.Quad(4).Width));

        panel.Object.DestroyNow();
        Step();
        Assert.Equal([s_blue, s_green, s_blue], Picture.QuadColours());
    }

    [Fact]
    public void TheWorldIsSortedByLayerOrderAndGroup()
    {
        var camera = new SceneObject("camera").Add<SceneCamera>();
        camera.Size = 15;
        camera.Transform.Position = new Vector2(1, 0);
        var sprite = new Sprite(Texture.White);
        SpriteRenderer AddSprite(Colour32 colour, SceneObject? parent, string layer, int order)
        {
            var renderer = new SceneObject("sprite", parent).Add<SpriteRenderer>();
            (renderer.Sprite, renderer.Colour, renderer.SortingLayer, renderer.SortingOrder) = (sprite, colour, layer, order);
            return renderer;
        }

        var cat = new SceneObject("cat");
        cat.Add<SortingGroup>().SortingLayer = "CatRow1";
        AddSprite(s_red, cat, "Default", 5);
        AddSprite(s_green, cat, "Default", 1);
        var front = AddSprite(s_blue, null, "CatRow0", 0);
        AddSprite(s_white, null, "CatRow2", 9);
        Step();
        Assert.Equal([s_white, s_green, s_red, s_blue], Picture.QuadColours());
        Assert.Equal(new Vector2(-64, 0), camera.WorldToCanvas(front.Transform.Position));
        Assert.Equal(new Vector2(3, 2), camera.CanvasToWorld(camera.WorldToCanvas(new Vector2(3, 2))));

        front.Object.Layer = 3;
        camera.LayerMask = ~(1 << 3);
        Step();
        Assert.Equal(3, Picture.QuadColours().Length);
    }

    [Fact]
    public void OnlyMarkedGraphicsAreRebuiltAndAQuietFrameIsFree()
    {
        var graphics = Enumerable.Range(0, 50).Select(_ => Add(Root, s_red)).ToArray();
        Step(5);
        Assert.All(graphics, static graphic => Assert.Equal(1, graphic.Fills));
        var commands = Picture.CommandCount;
        graphics[3].Colour = Colour.White;
        graphics[4].Rect.AnchoredPosition = new Vector2(5);
        Step();
        Assert.Equal((2, 1, commands), (graphics[3].Fills, graphics[4].Fills, Picture.CommandCount));

        Step(10);
        Assert.Equal(0, Allocation.Of(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                graphics[i % 50].Rect.AnchoredPosition = new Vector2(i);
                graphics[i % 50].Colour = new Colour(1, 1, 1, i / 100f);
                Step();
            }
        }));
    }

    private static Panel Add(SceneObject parent, Colour colour)
    {
        var panel = new SceneObject("panel", parent).Add<Panel>();
        panel.Colour = colour;
        return panel;
    }

    private sealed class Panel : Graphic
    {
        public int Fills { get; private set; }

        protected override void FillMesh(Mesh mesh)
        {
            Fills++;
            base.FillMesh(mesh);
        }
    }
}
