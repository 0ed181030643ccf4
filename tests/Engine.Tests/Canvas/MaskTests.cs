namespace CrumbClub.Engine.Tests;

public sealed class MaskTests : CanvasFixture
{
    [Fact]
    public void NestedMasksMarkTheStencilAndCleanUpAfterTheirChildren()
    {
        var outer = Box("outer", Root, 0, 0, 100, 100);
        var outerMask = outer.Add<Mask>();
        var inner = Box("inner", outer, 0, 0, 100, 100);
        inner.Add<Mask>().ShowsGraphic = false;
        var leaf = Box("leaf", inner, 0, 0, 100, 100);
        Step();
        Assert.Equal(
        [
            "1 Replace Always 0/1 All", "3 Replace Equal 1/3 None", "3 Keep Equal 3/0 All", "3 Zero Equal 3/2 None",
            "1 Zero Equal 1/1 None"
        ], Stencils());

        leaf.Get<Image>()!.IsMaskable = false;
        outerMask.Enabled = false;
        Step();
        Assert.Equal(
            ["0 Keep Always 255/255 All", "1 Replace Always 0/1 None", "0 Keep Always 255/255 All", "1 Zero Equal 1/1 None"],
            Stencils());
    }

    [Fact]
    public void AMaskLetsGoOfWhatIsLiftedOutAndOfAllWhenItsShapeGoes()
    {
        var shape = Box("shape", Root, 0, 0, 100, 100);
        shape.Add<Mask>();
        var leaf = Box("leaf", shape, 0, 0, 100, 100);
        Step();
        var own = leaf.Add<Canvas>();
        own.OverridesSorting = true;
        Step();
        Assert.Equal("0 Keep Always 255/255 All", Stencils()[^1]);

        own.Enabled = false;
        Step();
        Assert.Equal("1 Keep Equal 1/0 All", Stencils()[1]);

        shape.Get<Image>()!.Enabled = false;
        Step();
        Assert.Equal(["0 Keep Always 255/255 All"], Stencils());
    }

    [Fact]
    public void StencilMaterialsAreSharedAndCounted()
    {
        var material = new Material(Shader.Default);
        Material Add() => StencilMaterials.Add(
            material, 1, StencilOperation.Keep, StencilComparison.Equal, ColourWriteMask.All);

        var copy = Add();
        Assert.Same(copy, Add());
        StencilMaterials.Remove(copy);
        Assert.False(copy.IsDestroyed);
        StencilMaterials.Remove(copy);
        Assert.True(copy.IsDestroyed);
        Assert.NotSame(copy, Add());
    }

    private string[] Stencils() =>
    [
        .. Stage.Display.Picture.Commands.ToArray().Select(static command =>
        {
            var stencil = command.Material.Stencil;
            return $"{stencil.Reference} {stencil.Operation} {stencil.Comparison} "
                + $"{stencil.ReadMask}/{stencil.WriteMask} {stencil.ColourMask}";
        })
    ];
}
