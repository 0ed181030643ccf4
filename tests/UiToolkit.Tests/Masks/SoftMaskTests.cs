/*
 * Checks soft masks, which multiply what lies below them by the alpha of a sprite, mostly by
 * reading the red of a box in a drawn frame. Only graphics with a SoftMaskable take part, and each
 * gets a replacement for its material from the mask. The sprites are tiny textures with hard
 * steps, so that the expected brightness at a place can be worked out by hand: 16 is full, 8 is
 * half. Masked builds the usual scene, with the red box as the mask's first child.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class SoftMaskTests : ScreenFixture
{
    /// <summary>Clear at the left, half clear in the middle, opaque at the right; as wide as it is high.</summary>
    private static Sprite Steps(Vector4 border = default) => new(Pixels(0, 128, 255), new Rect(0, 0, 3, 1), new Vector2(30), border);

    [Fact]
    public void ItsPictureFadesWhatLiesBelowItAndNothingElse()
    {
        // Each of the three pixels is 100 units wide here, with steps at -50 and 50.
        var mask = Masked(Steps(), 300);
        // Being below the mask is not enough: without a SoftMaskable this box stays fully blue at
        // -100, where the mask is clear.
        var bare = Box("blue", 0, 100, 300, 100, mask.Object);
        Assert.Equal("0,0,0 8,0,0 16,0,0 0,0,16", Look(At(-100), At(0), At(100), new(-100, 100)));

        SoftMaskable.AddTo(bare);
        // The places asked for move along by 100, because the fade has to follow the mask.
        mask.Object.Rect.Position = new Vector2(100, 0);
        Assert.Equal("0,0,0 8,0,0 16,0,0 0,0,0", Look(At(0), At(100), At(200), new(0, 100)));

        mask.Enabled = false;
        Assert.Equal("16,0,0 16,0,0", Look(At(0), At(100)));
        mask.Enabled = true;
        Assert.Equal("0,0,0 8,0,0", Look(At(0), At(100)));
    }

    /// <summary>The same picture, 300 units wide, with borders of 10 pixels.</summary>
    [Theory]
    [InlineData(BorderMode.Simple, "0 8 8 16 16")]
    [InlineData(BorderMode.Sliced, "8 8 8 8 8")]
    [InlineData(BorderMode.Tiled, "8 8 8 8 8")]
    public void BordersKeepTheirSize(BorderMode mode, string expected)
    {
        var mask = Masked(Steps(new Vector4(10, 0, 10, 0)), 300);
        mask.SpriteBorderMode = mode;
        // Stretched as a whole, the steps lie at -50 and 50. With borders kept, the half clear
        // middle reaches from -140 to 140 and so covers all of these places.
        Assert.Equal(expected, Reds(-90, -40, 40, 60, 120));
        // Both places are 4 units from an edge, inside the outer pixel in each mode.
        Assert.Equal("0 16", Reds(-146, 146));
    }

    [Fact]
    public void WhatLiesBetweenTheBordersIsRepeatedInItsOwnSize()
    {
        // Between clear borders of 10 pixels: 40 opaque and 40 clear ones.
        var sprite = new Sprite(Pixels(0, 255, 255, 255, 255, 0, 0, 0, 0, 0), new Rect(0, 0, 10, 1), new Vector2(100), new Vector4(10, 0, 10, 0))
        {
            PixelsPerUnit = 50
        };
        // At 50 pixels per unit everything is twice as large: borders of 20 and a middle of 160.
        // Of the 360 units 320 remain between the borders, which is two repeats, each 80 opaque
        // and then 80 clear, starting at -160.
        var mask = Masked(sprite, 360);
        mask.SpriteBorderMode = BorderMode.Tiled;
        Assert.Equal("0 16 0 16 0", Reds(-170, -120, -40, 40, 120));
        Assert.Equal(2, mask.Parameters.TileRepeat.X, 0.001);
    }

    [Fact]
    public void MasksInsideEachOtherWorkTogetherFourAtMost()
    {
        var half = new Sprite(Pixels(128));
        var node = Canvas.Object;
        var masks = new List<SoftMask>();
        for (var i = 0; i < 5; i++)
        {
            node = new SceneObject("mask", node);
            node.Rect.Size = new Vector2(300);
            masks.Add(node.Add<SoftMask>());
            // A mask without a sprite is opaque all over, so at first only the innermost one dims
            // the box.
            masks[i].Sprite = i == 4 ? half : null;
        }
        SoftMaskable.AddTo(Box("red", 0, 0, 300, 300, node));
        Assert.Equal("8", Reds(0));
        // The outermost of the five is beyond the limit, while the depth below counts all five,
        // the innermost included.
        Assert.Equal(1, SoftMask.FindNestedMasksTooDeep(Canvas.Object));
        Assert.Equal(5, masks[4].GetMaskDepth());

        masks[3].Sprite = half;
        Assert.Equal("4", Reds(0));
        // This mask is the fifth from the inside and has no effect: two halves still give 16 / 4 =
        // 4. Once a nearer one is disabled it moves up and makes it 2.
        masks[0].Sprite = half;
        Assert.Equal("4", Reds(0));
        // Now the outermost is one of the nearest four.
        masks[2].Enabled = false;
        Assert.Equal("2", Reds(0));
        // The innermost mask moves along with its parent, which leaves these two halves and no
        // others above the box.
        masks[3].Object.SetParent(Canvas.Object);
        Assert.Equal("4", Reds(0));
    }

    [Fact]
    public void OneReplacementServesAllWithTheSameMaterialAndGoesWithTheMask()
    {
        var mask = Masked(Steps(), 300);
        var other = Box<Image>("red", 0, 0, 10, 10, mask.Object);
        SoftMaskable.AddTo(other.Object);
        Step();
        var material = other.MaterialForRendering;
        // Both boxes use the default material, so the mask makes one replacement for the two.
        Assert.Same(material, mask.Object.Children[0].Get<Image>()!.MaterialForRendering);
        Assert.NotSame(Material.Default, material);

        mask.Enabled = false;
        // The replacement belongs to the mask and is destroyed with its work; the graphics have to
        // be back at their own material by then.
        Assert.True(material.IsDestroyed);
        Assert.Same(Material.Default, other.MaterialForRendering);
    }

    [Fact]
    public void ShadersSayWhetherTheyUnderstandMasks()
    {
        var mask = Masked(null, 300);
        var manual = Tagged("Manual");
        // A shader that handles masks by itself is used with the very material it came with, not
        // with a copy.
        Assert.Same(manual, mask.GetMaterialReplacement(manual));
        Assert.Equal(ShaderType.SupportedAuto, SoftMask.GetShaderType(Tagged("Auto")));
        Assert.Null(mask.GetMaterialReplacement(Tagged("")));
        Assert.Equal(
            "Unknown value for shader tag SoftMaskMaterial: Perhaps",
            Assert.Throws<InvalidOperationException>(() => SoftMask.GetShaderType(Tagged("Perhaps"))).Message);

        // The mask didn't make this material, so it must not destroy it either.
        mask.Enabled = false;
        Assert.False(manual.IsDestroyed);

        static Material Tagged(string value) => new(new Shader("Test")
        {
            Tags = value.Length > 0 ? new() { [SoftMask.ShaderTag] = value } : []
        });
    }

    [Fact]
    public void AMaskInvertedOutsideShowsWhatLiesAround()
    {
        var mask = Masked(new Sprite(Pixels(0)), 100);
        // The box now reaches beyond the mask, which ends at 50. Outside, nothing shows until the
        // outside is inverted; the clear inside stays clear.
        mask.Object.Children[0].Rect.Size = new Vector2(300);
        Assert.Equal("0 0", Reds(0, 100));
        mask.InvertOutsides = true;
        Assert.Equal("0 16", Reds(0, 100));
    }

    [Fact]
    public void WhatTouchesNoSoftEdgeIsDrawnAsWithoutAMask()
    {
        var mask = Masked(new Sprite(Pixels(0, 255, 0), new Rect(0, 0, 3, 1), new Vector2(30), new Vector4(10, 0, 10, 0)), 300);
        mask.SpriteBorderMode = BorderMode.Sliced;
        mask.HasOpaqueCentre = true;
        var row = mask.Object.Children[0];
        row.Rect.Size = new Vector2(100);
        Assert.Equal("16", Reds(0));
        var material = row.Get<Image>()!.MaterialForRendering;
        Assert.Same(Material.Default, material.Simpler!.Value.Material);
        // The default material may be used between the side borders, from -140 to 140. There is no
        // border above or below, so the area has the mask's full height.
        Assert.Equal(new Rect(-140, -150, 280, 300), material.Simpler.Value.Area);

        // The row now reaches from 50 to 150 and touches the border that begins at 140, so it must
        // be drawn with the mask again.
        row.Rect.Position = new Vector2(100, 0);
        Assert.Equal("16 0", Reds(135, 145));
        mask.HasOpaqueCentre = false;
        Step();
        Assert.Null(material.Simpler);
    }

    [Fact]
    public void AStillMaskedPictureAllocatesNothing()
    {
        var mask = Masked(Steps(new Vector4(10, 0, 10, 0)), 300);
        mask.SpriteBorderMode = BorderMode.Sliced;
        var x = 0f;
        void Move()
        {
            // A new place each time makes the mask bring its parameters up to date, instead of
            // measuring a frame in which nothing changed.
            mask.Object.Rect.Position = new Vector2(x++, 0);
            Step();
        }
        // What is only made in the first frames is not to be counted.
        for (var i = 0; i < 5; i++)
            Move();
        Assert.Equal(0, Allocation.Of(Move));
    }

    private static Texture Pixels(params byte[] alphas)
    {
        var texture = new Texture(alphas.Length, 1) { IsSmooth = false };
        // Each pixel is white scaled by its alpha, so all four bytes are equal. Without smoothing,
        // neighbours don't blend and each place has one clear value.
        texture.Write(0, 0, alphas.Length, 1, [.. alphas.SelectMany(alpha => new[] { alpha, alpha, alpha, alpha })]);
        return texture;
    }

    private static Vector2 At(float x) => new(x, 0);

    /// <summary>A mask around the middle with a red box of the same size below it.</summary>
    private SoftMask Masked(Sprite? sprite, float size)
    {
        var area = new SceneObject("mask", Canvas.Object);
        area.Rect.Size = new Vector2(size);
        var mask = area.Add<SoftMask>();
        mask.Sprite = sprite;
        SoftMaskable.AddTo(Box("red", 0, 0, size, size, area));
        return mask;
    }

    private string Reds(params float[] places) =>
        string.Join(' ', Look([.. places.Select(At)]).Split(' ').Select(static colour => colour.Split(',')[0]));
}
