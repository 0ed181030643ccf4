using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

public sealed class ScrollTests
{
    private static readonly SceneName[] s_screens =
        [SceneName.GeneratorUI, SceneName.Store, SceneName.ItemsCollection, SceneName.LimitedTimeEvents, SceneName.GachaOdds];

    [Fact]
    public void WheelTouchPadMouseAndFingerMoveAListAlike()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        foreach (var screen in s_screens)
        {
            game.Show(screen);
            var (list, place) = ListOn(game);
            list.VerticalNormalisedPosition = 1;
            (string Name, Action Do)[] ways =
            [
                ("wheel", () => game.Wheel(place, turns: -1)),
                ("touch pad", () => Repeat(10, () => game.Wheel(place, turns: -0.1f))),
                ("mouse", () => game.Drag(place, new Vector2(0, 200))),
                ("finger", () => game.Drag(place, new Vector2(0, 200), pointer: 1))
            ];
            foreach (var (name, move) in ways)
            {
                list.VerticalNormalisedPosition = 1;
                list.StopMovement();
                var start = list.Content.AnchoredPosition.Y;
                move();
                game.Step(0.5);
                Assert.True(list.Content.AnchoredPosition.Y - start is > 80 and < 220, $"{screen}: the {name} moves the list by {list.Content.AnchoredPosition.Y - start}.");
            }

            Repeat(60, () => game.Wheel(place, turns: -5));
            game.Step(0.5);
            Assert.Equal(0, list.VerticalNormalisedPosition, 0.001f);
            game.Drag(place, new Vector2(0, 300));
            game.Step(1);
            Assert.Equal(0, list.VerticalNormalisedPosition, 0.001f);
        }
    }

    [Fact]
    public void MissionsStayOffTheTabsAboveThem()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        game.Show(SceneName.LimitedTimeEvents);
        game.Click("EventsTabDaily");
        game.Step(1);
        var before = FirstTab();
        game.ScrollDown(5);
        game.Step(1);
        Assert.True(game.Stage.Input.HitTest(new Vector2(0, -Canvas.Height / 8))!.GetInParents<ScrollView>()!.VerticalNormalisedPosition < 0.1f);
        Assert.Equal(before, FirstTab());

        List<Colour32> FirstTab()
        {
            var picture = game.Picture("missions");
            var unit = picture.Width / Canvas.Width;
            return [.. from x in Enumerable.Range(5, 12) from y in Enumerable.Range(73, 5) select picture[(int)(x * 10 * unit), (int)(y * 10 * unit)]];
        }
    }

    /// <summary>The list around the middle of the lower half, and a place on it.</summary>
    private static (ScrollView List, Vector2 Place) ListOn(PlayedGame game)
    {
        var place = new Vector2(0, -Canvas.Height / 8);
        var list = game.Stage.Input.HitTest(place)?.GetInParents<ScrollView>();
        Assert.True(list is not null, $"There is no list. On the screen: {game.Screen}");
        return (list, place);
    }

    private static void Repeat(int times, Action action)
    {
        for (var i = 0; i < times; i++)
            action();
    }
}
