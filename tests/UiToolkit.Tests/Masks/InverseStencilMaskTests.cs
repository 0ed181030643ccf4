/*
 * Checks holes that are cut into fills by means of the stencil, both by the pixels drawn and by
 * the materials used. Things are drawn in the order they are added, so a hole must come before the
 * fill it concerns: it marks its shape, and the fill paints where there is no mark and removes the
 * marks again. The stencil materials are shared copies in a static store, which counts its users
 * and destroys a copy with the last of them.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class InverseStencilMaskTests : ScreenFixture
{
    [Fact]
    public void AHoleShowsWhatLiesBehindTheFillAndConcernsNothingAfterIt()
    {
        Box("red", 0, 0, 1000, 1000);
        Hole(-200);
        var fill = Box<InverseStencilMaskFill>("blue", 0, 0, 800, 800);
        // The hole reaches from -300 to -100 and shows the red behind it; the fill ends at -400,
        // so -450 is red as well.
        Assert.Equal("16,0,0 0,0,16 16,0,0", Look(new(-200, 0), new(0, 0), new(-450, 0)));
        // Round corners don't belong to the hole.
        Assert.Equal("0,0,16", Look(new Vector2(-295, 95)));

        // The second one has a hole of its own, and only that.
        Hole(200);
        // Lime covers the first hole, whose marks are gone by now, and lets blue through at 200
        // only.
        Box<InverseStencilMaskFill>("lime", 0, 0, 800, 800);
        Assert.Equal("0,16,0 0,0,16", Look(new(-200, 0), new(200, 0)));

        // Also a veil that is still clear takes the marks with it.
        fill.Colour = Colour.Clear;
        Assert.Equal("0,16,0 16,0,0", Look(new(-200, 0), new(200, 0)));
    }

    [Fact]
    public void InsideAMaskItWorksTheSame()
    {
        // The mask ends at 300 while both fills reach 450, so the place at 400 must stay black.
        var shape = Box("red", 0, 0, 600, 600);
        shape.Add<Mask>();
        Hole(-200, shape);
        Box<InverseStencilMaskFill>("blue", 0, 0, 900, 900, shape);
        Hole(200, shape);
        Box<InverseStencilMaskFill>("lime", 0, 0, 900, 300, shape);
        Assert.Equal("0,16,0 0,0,16 0,0,0", Look(new(-200, 0), new(200, 0), new(400, 0)));
        // This box lies outside the mask's object and is drawn after it: no mark may be left that
        // would cut it.
        Box("white", 0, 0, 100, 100);
        Assert.Equal("16,16,16", Look(Vector2.Zero));
    }

    /// <summary>
    /// Two masks take the bits 1 and 2, which the hole compares through the read mask 3; it adds
    /// the bit 4, which makes the id 7. Without masks there is nothing to compare, and the id is 1.
    /// </summary>
    [Theory]
    [InlineData(0, "Stencil Id:1, Op:Replace, Comp:Always, WriteMask:255, ReadMask:255, ColorMask:All (Default UI Material)")]
    [InlineData(2, "Stencil Id:7, Op:Replace, Comp:Equal, WriteMask:7, ReadMask:3, ColorMask:All (Default UI Material)")]
    public void AHoleAddsOneBitToThoseOfTheMasksAround(int masks, string expected)
    {
        var parent = Canvas.Object;
        for (; masks > 0; masks--)
        {
            parent = Box("white", 0, 0, 500, 500, parent);
            parent.Add<Mask>();
        }

        var (first, second) = (Hole(0, parent), Hole(100, parent));
        var material = first.MaterialForRendering;
        Assert.Equal(expected, material.Name);
        // Holes with equal settings share one material, which lives until the second of them is
        // switched off too.
        Assert.Same(material, second.MaterialForRendering);
        first.Object.SetActive(false);
        Assert.False(material.IsDestroyed);
        second.Object.SetActive(false);
        Assert.True(material.IsDestroyed);
    }

    [Fact]
    public void MaterialsWithoutStencilAreLeftAsTheyAre()
    {
        var material = new Material(new Shader("Bare") { HasStencil = false });
        Assert.Same(material, InverseStencilMaskMaterial.Add(
            material, 1, StencilOperation.Replace, StencilComparison.Always, ColourWriteMask.All));
        InverseStencilMaskMaterial.Remove(material);
        Assert.False(material.IsDestroyed);
    }

    [Fact]
    public void AllCopiesCanBeDestroyedAtOnce()
    {
        var material = new Material(new Shader("Own"));
        Material Add() => InverseStencilMaskMaterial.Add(
            material, 1, StencilOperation.Replace, StencilComparison.Always, ColourWriteMask.All);
        // Two requests count two users of one copy, yet ClearAll destroys it regardless of the
        // count.
        var copy = Add();
        Assert.Same(copy, Add());
        InverseStencilMaskMaterial.ClearAll();
        Assert.True(copy.IsDestroyed);
        // Giving back a copy that is already gone must do no harm, and the next request gets a
        // living one.
        InverseStencilMaskMaterial.Remove(copy);
        Assert.False(Add().IsDestroyed);
        // The store is static, so it is emptied for the tests that follow.
        InverseStencilMaskMaterial.ClearAll();
    }

    private RoundedArea Hole(float x, SceneObject? parent = null)
    {
        var shape = Box<RoundedArea>("white", x, 0, 200, 200, parent);
        // The shape marks the stencil without being seen itself.
        shape.Colour = Colour.Clear;
        // For a hole at -200 the upper left corner is rounded about (-240, 40). The place (-295,
        // 95) is about 78 away from there, more than 60, so it is not in the hole.
        shape.Radius = 60;
        shape.Object.Add<InverseStencilMaskHole>();
        return shape;
    }
}
