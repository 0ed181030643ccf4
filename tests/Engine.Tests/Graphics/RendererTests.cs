using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class RendererTests : OffScreenTest
{
    private static readonly Matrix3x2 s_here = Matrix3x2.Identity;
    private readonly Mesh m_square = new();

    public RendererTests() => m_square.AddQuad(new Rect(-100, -100, 200, 200), new Rect(0, 0, 1, 1), Colour32.White);

    [Fact]
    public void DrawsAtItsPlaceWithTintAndTransparencyBackToFront()
    {
        List.Draw(m_square, Matrix3x2.CreateTranslation(-300, 500), Colour.Html("red"));
        List.Draw(m_square, Matrix3x2.CreateTranslation(-200, 500), Colour.Html("blue").WithAlpha(0.5f));
        var picture = Show();

        AssertColour("#FF0000", picture, -350, 500);
        AssertColour("#800080", picture, -250, 500);
        AssertColour("#000080", picture, -150, 500);
        AssertColour("#000000", picture, -300, 350);
        Assert.Equal(1, List.CommandCount);
    }

    [Fact]
    public void LightIsAddedInTheSameDrawAsOrdinaryPaint()
    {
        var light = new Material(Shader.Default) { Blend = BlendMode.Additive };
        List.Draw(m_square, s_here, Colour.Html("#804000"));
        List.Draw(m_square, s_here, Colour.Html("#404040"), light);

        AssertColour("#C08040", Show(), 0, 0);
        Assert.Equal(1, List.CommandCount);
    }

    [Fact]
    public void ClipRectangleAndCameraMoveTogether()
    {
        List.View = Matrix3x2.CreateScale(0.5f) * Matrix3x2.CreateTranslation(200, 0);
        List.Draw(m_square, s_here, Colour.White, clip: new Rect(0, -100, 100, 200));
        var picture = Show();

        AssertColour("#FFFFFF", picture, 225, 0);
        AssertColour("#000000", picture, 175, 0);
        AssertColour("#000000", picture, 275, 0);
    }

    [Fact]
    public void TextureRowsGoUpwardsAndLaterWritesShow()
    {
        var texture = new Texture(2, 2) { IsSmooth = false };
        texture.Write(0, 0, 2, 2, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255]);
        List.Draw(m_square, s_here, Colour.White, texture: texture);
        var picture = Show();
        AssertColour("red", picture, -50, -50);
        AssertColour("lime", picture, 50, -50);
        AssertColour("blue", picture, -50, 50);

        texture.Write(1, 0, 1, 1, [255, 255, 0, 255]);
        AssertColour("yellow", Show(), 50, -50);
        Assert.Equal([255, 0, 0, 255, 255, 255, 0, 255], texture.Read(0, 0, 2, 1));
    }

    [Fact]
    public void StencilCutsAHoleAndIsCleanInTheNextFrame()
    {
        var hole = new Material(Shader.Default);
        hole.SetInt("_Stencil", 1);
        hole.SetInt("_StencilOp", (int)StencilOperation.Replace);
        hole.SetInt("_ColorMask", 0);
        var fill = new Material(Shader.Default);
        fill.SetInt("_StencilComp", (int)StencilComparison.Equal);
        fill.SetInt("_StencilReadMask", 1);

        List.Draw(m_square, Matrix3x2.CreateScale(0.5f), Colour.White, hole);
        List.Draw(m_square, s_here, Colour.Html("red"), fill);
        var picture = Show();
        AssertColour("black", picture, 0, 0);
        AssertColour("red", picture, 75, 0);

        List.Clear();
        List.Draw(m_square, s_here, Colour.Html("red"), fill);
        AssertColour("red", Show(), 0, 0);
    }

    [Fact]
    public void AlphaClipKeepsEmptyPixelsOutOfTheStencil()
    {
        var texture = new Texture(2, 1) { IsSmooth = false };
        texture.Write(0, 0, 2, 1, [0, 0, 0, 0, 255, 255, 255, 255]);
        var hole = new Material(Shader.Default);
        hole.SetInt("_Stencil", 1);
        hole.SetInt("_StencilOp", (int)StencilOperation.Replace);
        hole.SetKeyword(Shader.AlphaClip, true);
        var inside = new Material(Shader.Default);
        inside.SetInt("_Stencil", 1);
        inside.SetInt("_StencilComp", (int)StencilComparison.Equal);

        List.Draw(m_square, s_here, Colour.White, hole, texture);
        List.Draw(m_square, s_here, Colour.Html("red"), inside);
        var picture = Show();
        AssertColour("black", picture, -50, 0);
        AssertColour("red", picture, 50, 0);
    }

    [Fact]
    public void RegisteredShadersReadValuesArraysTexturesAndKeywords()
    {
        var shader = Shader.Register(new Shader("Test/Stripes")
        {
            PlaceCode = "uniform float lift; void place(inout vec2 position, inout vec4 colour) { position.y += lift * uv1.x; }",
            ShadeCode = """
                uniform vec4 colours[2];
                uniform mat4 turn;
                uniform sampler2D second;
                vec4 shade(vec4 colour)
                {
                #ifdef TURNED
                    return turn * colours[1] * texture(second, v_uv0);
                #else
                    return colours[0];
                #endif
                }
                """
        });
        foreach (ref var vertex in m_square.Vertices)
            vertex.Uv1 = Vector2.One;
        var material = new Material(shader);
        material.SetFloat("lift", 300);
        material.SetVectors("colours", [new Vector4(1, 0, 0, 1), new Vector4(0, 1, 0, 1)]);
        material.SetMatrix("turn", Matrix4x4.CreateRotationX(MathF.PI / 2));
        material.SetTexture("second", Texture.Filled(Colour.Html("aqua")));
        var turned = new Material(material);
        turned.SetKeyword("TURNED", true);

        List.Draw(m_square, s_here, Colour.White, material);
        List.Draw(m_square, Matrix3x2.CreateTranslation(0, -300), Colour.White, turned);
        var picture = Show();
        AssertColour("red", picture, 0, 300);
        AssertColour("blue", picture, 0, 0);
    }

    [Fact]
    public void DrawsIntoATextureThatCanBeDrawnAndRead()
    {
        var target = new Texture(20, 20);
        List.Draw(m_square, Matrix3x2.CreateTranslation(0, 100), Colour.Html("red"));
        Window.Renderer.Draw(List, new Rect(-100, -100, 200, 200), target);

        var picture = Picture.Of(target);
        Assert.Equal((255, 0), (picture[10, 2].R, picture[10, 17].A));
        List.Clear();
        List.Draw(m_square, s_here, Colour.White, texture: target);
        var shown = Show();
        AssertColour("red", shown, 0, 80);
        AssertColour("black", shown, 0, -80);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APartOfATextureCanBeCopiedBeforeAndAfterItWasDrawn(bool isDrawn)
    {
        var source = new Texture(2, 2);
        source.Write(0, 0, 2, 1, [1, 2, 3, 255, 4, 5, 6, 255]);
        if (isDrawn)
        {
            List.Draw(m_square, s_here, Colour.White, texture: source);
            Show();
        }
        source.Write(0, 1, 2, 1, [7, 8, 9, 255, 10, 11, 12, 255]);
        var copy = new Texture(3, 3);
        copy.Copy(source, 1, 0, 1, 2, 2, 1);

        Assert.Equal([4, 5, 6, 255, 10, 11, 12, 255], copy.Read(2, 1, 1, 2));
    }

    [Fact]
    public void TexturesOutliveTheWindowThatDrewThem()
    {
        var texture = Texture.Filled(Colour.Html("teal"));
        List.Draw(m_square, s_here, Colour.White, texture: texture);
        Show();
        Window.Renderer.Dispose();

        Assert.Equal([0, 128, 128, 255], texture.Read(0, 0, 1, 1));
    }

    [Fact]
    public void AFullFrameOfSmallQuadsAllocatesNothing()
    {
        var animated = new Material(Shader.Default);
        animated.SetFloat("time", 0);
        for (var i = 0; i < 3; i++)
            DrawMany(animated);
        Assert.Equal(0, Allocation.Of(() =>
        {
            for (var i = 0; i < 10; i++)
                DrawMany(animated);
        }));
    }

    private void DrawMany(Material material)
    {
        List.Clear();
        for (var i = 0; i < 500; i++)
            List.Draw(m_square, Matrix3x2.CreateTranslation(i, i), Colour.White, i % 100 == 0 ? material : null);
        Window.Renderer.Draw(List, Window.Fit, Colour.Black, Colour.Black);
        Window.Present();
    }
}
