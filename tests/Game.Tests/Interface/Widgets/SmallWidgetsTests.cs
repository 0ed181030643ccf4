/*
 * Checks small parts of the interface, each test on its own: scrolling, star labels, the opening
 * of screens, visibility, the shimmer, side buttons and credits. They share only the canvas and
 * game that ScreenTest provides. Several let game time pass before reading a result, because
 * layout and animation need a frame or more.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

public sealed class SmallWidgetsTests : ScreenTest
{
    /// <summary>
    /// A view of 500 over content of 1500 can scroll by 1000, and 1 means the top. For the row at
    /// 700, Start scrolls 700 and gives 0.3, Middle puts 750 at 250 and gives 0.5, End puts 800 at
    /// 500 and gives 0.7. The row at 0 would need -200 for Middle, which is held at 1.
    /// </summary>
    [Theory]
    [InlineData(0, ScrollRectEx.TargetAlignment.Start, 1)]
    [InlineData(0, ScrollRectEx.TargetAlignment.Middle, 1)]
    [InlineData(700, ScrollRectEx.TargetAlignment.Start, 0.3f)]
    [InlineData(700, ScrollRectEx.TargetAlignment.Middle, 0.5f)]
    [InlineData(700, ScrollRectEx.TargetAlignment.End, 0.7f)]
    [InlineData(1400, ScrollRectEx.TargetAlignment.End, 0)]
    public void AListKnowsHowFarToScrollForARow(float top, ScrollRectEx.TargetAlignment alignment, float expected)
    {
        var list = Kit.Area(Canvas, 0, 0, 400, 500).Add<ScrollView>();
        var content = Kit.Area(list.Object, 0, 0, 400, 1500);
        list.Content = content.Rect;
        var row = Kit.Area(content, 0, top, 400, 100);
        Assert.Equal(
            new Vector2(0, expected),
            ScrollRectEx.GetNormalisedPositionToTarget(list, row.Rect, alignment, ScrollRectEx.TargetAlignment.Start));
    }

    [Fact]
    public void StarsStandCloseButEachIsSeen()
    {
        var label = Kit.Label(Canvas, 0, 0, 400, 60, TextLook.Bold(40));
        for (var level = 0; level < 15; level++)
        {
            label.Text = RichTextIconFormatter.GetStarLevelString(level, label);
            // The images are read from the label's generator, so the new text must be laid out
            // first.
            Studio.Game.Play(0.03);
            var places = label.Generator.Images.Select(static star => star.Place).ToList();
            // Level 0 has one star and level 4 has five. From there on the number stays at five.
            Assert.Equal(Math.Min(level + 1, 5), places.Count);
            // The distance between neighbours is at least half a star and at most a whole one, so
            // they may overlap but none is covered by more than half.
            Assert.All(places.Zip(places.Skip(1)), static pair => Assert.InRange(pair.Second.X - pair.First.X, pair.First.Width / 2, pair.First.Width));
        }
    }

    [Fact]
    public void AScreenPopsOpenUnlessTheGameIsLoading()
    {
        Studio.Game.Add<VisualDatabasesManager>();
        var popup = Kit.Popup(Canvas, 140, 620, 800, 600, "ExitH").Root;
        // Switched off first, because the animation belongs to the moment of being switched on,
        // and the state of the game has to be set before that.
        popup.SetActive(false);
        var grown = popup.GetInChildren<ScreenAnimation>(includeInactive: true)!.AnimationParent!.Transform;

        App.GameStateManager.ChangeGameState(GameState.Loading);
        popup.SetActive(true);
        Studio.Game.Play(0.03);
        Assert.Equal(Vector2.One, grown.LocalScale);

        popup.SetActive(false);
        App.GameStateManager.ChangeGameState(GameState.Playing);
        popup.SetActive(true);
        Studio.Game.Play(0.03);
        // Caught on its way after 0.03 seconds, where the same moment while loading already had
        // the full size.
        Assert.InRange(grown.LocalScale.X, 0.85f, 0.99f);
        Studio.Game.Play(0.4);
        Assert.Equal(Vector2.One, grown.LocalScale);
    }

    [Fact]
    public void WhatWasHiddenWithItsParentStaysHidden()
    {
        var parent = Kit.Area(Canvas, 0, 0, 10, 10);
        var child = Kit.Area(parent, 0, 0, 10, 10);
        child.Add<DisableOnHierarchyDisabled>();
        parent.SetActive(false);
        parent.SetActive(true);
        // Switching a parent on does not change a child's own state, so it is the component that
        // has turned the child off for good.
        Assert.False(child.ActiveSelf);
    }

    [Fact]
    public void LightWandersRoundAndRound()
    {
        var light = Kit.Shimmer(Kit.Card(Canvas, 0, 0, 900, 130, "card_gold").Get<Image>()!);
        light.GradientRotationSpeed = 100;
        Studio.Game.Play(1);
        Assert.InRange(light.Gradient!.Rotation, 90, 110);
        Studio.Game.Play(1);
        // At 100 degrees a second the light is near 200 after two seconds, which is written as
        // -160, since angles wrap at 180.
        Assert.InRange(light.Gradient.Rotation, -179, -140);
    }

    [Fact]
    public void ButtonsAtTheSidesAreLentAndGivenBack()
    {
        var sides = Studio.Stage.LoadNow(new SideButtonScene()).Get<SideButtonScreen>()!;
        var home = Kit.Area(Canvas, 0, 0, 10, 10);
        var (offer, wheel) = (Kit.Area(home, 0, 0, 10, 10), Kit.Area(home, 0, 0, 10, 10));
        SideButtonScreen.Instance!.AddButton(offer, SideButtonScreen.Side.Right, forceToTop: false);
        SideButtonScreen.Instance.AddButton(wheel, SideButtonScreen.Side.Right, forceToTop: true);
        // The wheel was added later but forced to the top, so it comes before the offer.
        Assert.Equal([wheel, offer], sides.ParentObjects[1].Children.ToArray());

        sides.RemoveButton(wheel, home);
        // With a parent given, the button moves back to it. With null it stays under the side's
        // object.
        sides.RemoveButton(offer, null);
        Assert.Same(home, wheel.Parent);
        Assert.Same(sides.ParentObjects[1], offer.Parent);
    }

    [Fact]
    public void CreditsHaveHeadingsAndBlocks()
    {
        // The first entry and the one after a % become headings. The % itself is not printed but
        // ends a block with empty lines.
        var credits = new CreditsDatabase { CreditsList = ["A", "B", "%", "C", "D"] };
        Assert.Equal(
            "\n\n<size=+5><#FF6979>A</color></size>\nB\n\n\n<size=+5><#FF6979>C</color></size>\nD\n\n\n\n\n\n\n",
            credits.GetCredits());
    }
}
