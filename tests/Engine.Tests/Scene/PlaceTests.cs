using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class PlaceTests : StageFixture
{
    [Fact]
    public void ARectangleFollowsItsParentByItsAnchors()
    {
        var canvas = new SceneObject("canvas", null, hasArea: true);
        canvas.Rect.SizeDelta = new Vector2(1000, 2000);
        var panel = new SceneObject("panel", canvas).Rect;
        panel.Stretch(10, 20, 30, 40);
        Assert.Equal(new Vector2(960, 1940), panel.Size);

        var badge = new SceneObject("badge", panel.Object).Rect;
        badge.PlaceFromTop(100, 50, 20, 10);
        // From the canvas's middle: left edge + margin + x + half, top edge - margin - y - half.
        Assert.Equal(new Vector2(-500 + 10 + 100 + 10, 1000 - 40 - 50 - 5), badge.Position);
        canvas.Rect.SizeDelta = new Vector2(1200, 2000);
        Assert.Equal(new Vector2(-600 + 120, 905), badge.Position);
        Assert.True(badge.Covers(badge.Position + new Vector2(9, 4)));
        Assert.False(badge.Covers(badge.Position + new Vector2(11, 0)));

        badge.SetInsetAndSize(Edge.Right, 5, 40);
        Assert.Equal(600 - 30 - 5 - 20, badge.Position.X);
        badge.Position = new Vector2(3, 4);
        Assert.Equal(new Vector2(3, 4), badge.Position);
        Assert.Equal(40, badge.Size.X);
    }

    [Fact]
    public void ReparentingKeepsThePlaceWhenAsked()
    {
        var turned = new SceneObject("turned");
        turned.Transform.LocalRotation = 90;
        turned.Transform.LocalScale = new Vector2(2);
        turned.Transform.LocalPosition = new Vector2(5, 0);
        var cat = new SceneObject("cat");
        cat.Transform.LocalPosition = new Vector2(7, 8);
        var version = cat.Transform.Version;

        cat.SetParent(turned);
        Assert.Equal(7, cat.Transform.Position.X, 4);
        Assert.Equal(8, cat.Transform.Position.Y, 4);
        Assert.Equal(0, cat.Transform.Rotation, 4);
        Assert.NotEqual(version, cat.Transform.Version);

        cat.SetParent(null, keepWorldPlace: false);
        cat.SetParent(turned, keepWorldPlace: false);
        cat.Transform.LocalPosition = new Vector2(1, 0);
        cat.Transform.LocalRotation = 0;
        cat.Transform.LocalScale = Vector2.One;
        Assert.Equal(2, cat.Transform.Position.Y, 4);
        turned.Transform.LocalScale = Vector2.Zero;
        Assert.Equal(5, cat.Transform.Position.X, 4);
    }

    [Fact]
    public void WhatComesWhileItsParentIsSquashedIsSeenOnceThatGrows()
    {
        var popup = new SceneObject("popup");
        popup.Transform.LocalScale = Vector2.Zero;
        var badge = new SceneObject("badge");
        badge.SetParent(popup);
        popup.Transform.LocalScale = Vector2.One;
        Assert.Equal(Vector2.One, badge.Transform.WorldScale);
        popup.Transform.LocalScale = Vector2.Zero;
        badge.SetParent(null);
        Assert.Equal(Vector2.One, badge.Transform.WorldScale);
    }

    [Fact]
    public void AnAreaMayGetCompanyWhenItHearsOfItsNewSize()
    {
        var shelf = new SceneObject("shelf", null, hasArea: true);
        var first = new SceneObject("first", shelf);
        first.Rect.Stretch();
        first.Add<Hospitable>();
        var last = new SceneObject("last", shelf).Rect;
        last.Stretch();
        shelf.Rect.Size = new Vector2(300);
        Assert.Equal((3, 300), (shelf.ChildCount, last.Size.X));
    }

    private sealed class Hospitable : Component
    {
        protected override void OnAreaChanged() => _ = new SceneObject("guest", Object.Parent);
    }
}
