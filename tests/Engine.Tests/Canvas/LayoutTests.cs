using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class LayoutTests : CanvasFixture
{
    [Theory]
    // Widths of the area, then left edges and widths of children that prefer 100 and 50, the first at least 40.
    [InlineData(170, false, Alignment.UpperLeft, "10:95 115:45")]
    [InlineData(270, false, Alignment.UpperLeft, "10:100 120:50")]
    [InlineData(270, false, Alignment.MiddleRight, "100:100 210:50")]
    [InlineData(270, true, Alignment.MiddleRight, "10:145 165:95")]
    [InlineData(120, false, Alignment.UpperCentre, "10:67 87:23")]
    public void ARowSharesItsWidth(float width, bool expands, Alignment alignment, string expected)
    {
        var row = Area("row", Root);
        row.Rect.Size = new Vector2(width, 80);
        var group = row.Add<HorizontalLayoutGroup>();
        (group.Padding, group.Spacing, group.ChildAlignment) = (new Padding(10), 10, alignment);
        (group.ControlsChildWidth, group.ExpandsChildWidth) = (true, expands);
        Wish(row, 100).MinWidth = 40;
        Wish(row, 50);
        Step();
        Assert.Equal(expected, Edges(row));
    }

    [Fact]
    public void AColumnGrowsWithItsContentAndEverythingAboveFollows()
    {
        var outer = Area("outer", Root);
        outer.Add<VerticalLayoutGroup>().ControlsChildHeight = true;
        outer.Add<ContentSizeFitter>().VerticalFit = SizeFit.PreferredSize;
        var inner = Area("inner", outer);
        inner.Add<VerticalLayoutGroup>().Spacing = 5;
        for (var i = 0; i < 3; i++)
            Area("row", inner).Rect.Size = new Vector2(10, 20);
        Step();
        Assert.Equal((70, 70), (inner.Rect.Size.Y, outer.Rect.Size.Y));

        inner.Children[1].SetActive(false);
        Step();
        Assert.Equal((45, 45), (inner.Rect.Size.Y, outer.Rect.Size.Y));
        inner.Children[0].Add<LayoutElement>().IgnoresLayout = true;
        Stage.CanvasUpdates.LayOutNow(outer);
        Assert.Equal(20, outer.Rect.Size.Y);
    }

    [Fact]
    public void AGridBreaksIntoRows()
    {
        var grid = Area("grid", Root);
        grid.Rect.Size = new Vector2(250, 500);
        var group = grid.Add<GridLayoutGroup>();
        (group.CellSize, group.Spacing, group.Padding) = (new Vector2(70, 30), new Vector2(10), new Padding(5));
        for (var i = 0; i < 4; i++)
            Area("cell", grid);
        Step();
        Assert.Equal("5:70 85:70 165:70 5:70", Edges(grid));
        Assert.Equal(250 - 5 - 30 - 10 - 15, grid.Children[3].Rect.LocalPosition.Y);
        group.Columns = 2;
        Step();
        Assert.Equal("5:70 85:70 5:70 85:70", Edges(grid));
    }

    [Fact]
    public void TheElementOfHighestPriorityIsHeard()
    {
        var area = Area("area", Root);
        var image = area.Add<Image>();
        image.Sprite = new Sprite(Texture.White, new Rect(0, 0, 1, 1), new Vector2(30, 40));
        Assert.Equal(new LayoutSize(0, 30, 0), LayoutSize.Of(area, Axis.Horizontal));
        var element = area.Add<LayoutElement>();
        element.PreferredWidth = 10;
        Assert.Equal(new LayoutSize(0, 10, 0), LayoutSize.Of(area, Axis.Horizontal));
        Assert.Equal(40, LayoutSize.Of(area, Axis.Vertical).Preferred);
        element.LayoutPriority = -1;
        Assert.Equal(30, LayoutSize.Of(area, Axis.Horizontal).Preferred);
    }

    private static SceneObject Area(string name, SceneObject parent) => new(name, parent);

    private static LayoutElement Wish(SceneObject row, float width)
    {
        var element = Area("child", row).Add<LayoutElement>();
        element.PreferredWidth = width;
        return element;
    }

    private static string Edges(SceneObject parent)
    {
        var left = parent.Rect.Rect.X;
        return string.Join(' ', parent.Children.ToArray().Select(child =>
            FormattableString.Invariant($"{child.Rect.LocalPosition.X + child.Rect.Rect.X - left:0}:{child.Rect.Size.X:0}")));
    }
}
