using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Play;

/// <summary>All screens that a player can reach, in each language.</summary>
public sealed class ScreenTests
{
    [Theory]
    [InlineData("english")]
    [InlineData("german")]
    [InlineData("arabic")]
    [InlineData("french", "spanish", "portuguese")]
    public void EveryButtonLeadsSomewhereAndBackAndEveryTextFits(string language, params string[] others)
    {
        using var game = new PlayedGame();
        var misfits = new SortedSet<string>();
        game.Speak(language);
        game.Step(1);
        Look("Choice");
        game.ChooseCat();
        game.PlayedLong(trophies: 80, cats: 12, clothes: 0.3);
        var explorer = new Explorer(game) { Look = Look };
        explorer.Explore();
        game.Click("clicker");
        game.Step(1);
        game.ScrollDown();
        Look("ListEnd");
        explorer.Explore();
        game.Press(Key.Escape);
        game.Step(1);
        Look("Exit");
        game.Click("Stay");
        game.Restart(secondsLater: 8 * 3600);
        Look("Morning");
        game.Click("DoubleIt");
        game.StepUntil(() => game.Screen.Find("Collect") is not null, "doubled coins", atMost: 60);
        game.Step(1);
        Look("Doubled");
        explorer.Explore();

        Assert.True(explorer.Idle.Count == 0, $"These do nothing: {string.Join(", ", explorer.Idle)}");
        Assert.True(explorer.Silent.Count == 0, $"These make no sound: {string.Join(", ", explorer.Silent)}");
        Assert.True(misfits.Count == 0, string.Join("\n", misfits));

        void Look(string place)
        {
            // The language picker is pressed like everything else.
            if (LocalisationManager.Instance!.CurrentLanguage != language)
                game.Speak(language);
            game.Picture($"{language}-{place}");
            misfits.UnionWith(game.Screen.MisfitTexts());
            foreach (var other in others)
            {
                game.Speak(other);
                misfits.UnionWith(game.Screen.MisfitTexts());
            }

            if (others.Length > 0)
                game.Speak(language);
        }
    }

    [Fact]
    public void NothingIsPressedThroughAPageThatHidesIt()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        foreach (var scene in (ReadOnlySpan<SceneName>)
            [SceneName.CatCreator, SceneName.GachaOdds, SceneName.Gacha, SceneName.DailySpin, SceneName.StickerCollection, SceneName.PhotoShoot])
        {
            game.Show(scene);
            var page = RootOf(SceneStateManager.Instance!.OpenScreens.Last(screen => screen.SceneName == scene).Object);
            for (var x = 20 - Canvas.Width / 2; x < Canvas.Width / 2; x += 80)
            {
                for (var y = 20 - Canvas.Height / 2; y < Canvas.Height / 2; y += 80)
                {
                    var hit = game.Stage.Input.HitTest(new Vector2(x, y));
                    Assert.True(hit is not null && RootOf(hit) == page, $"{scene} lets a press at {x}, {y} through to {hit?.Name}.");
                }
            }
        }

        static SceneObject RootOf(SceneObject node) => node.Parent is { } parent ? RootOf(parent) : node;
    }
}
