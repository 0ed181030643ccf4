using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Play;

public sealed class SettingsTests
{
    [Fact]
    public void VolumesChangeAtOnceAndAreKept()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.Click("icon_menu");
        game.StepUntil(() => game.Screen.Find("MusicVolumeLabel") is not null, "settings");
        game.Step(0.5);
        var mute = game.Screen.Find("MusicVolumeLabel")!.Place;
        // The middle of the track, which lies beside the button.
        game.Click(mute + new Vector2(416, -29));
        Assert.InRange(AudioManager.Instance.MusicVolume, 0.45f, 0.55f);
        game.Click("SFXVolumeLabel");
        Assert.True(AudioManager.Instance.SFXMute);
        game.Press(Key.Escape);
        game.StepUntil(() => !SceneStateManager.Instance!.IsSceneLoaded(SceneName.Settings), "end of the settings");

        // The load screen has a sound of its own.
        var isAlwaysMuted = true;
        game.Prepare = () => isAlwaysMuted &= AudioManager.Instance.SFXMute;
        game.Restart();
        Assert.True(isAlwaysMuted);
        Assert.InRange(AudioManager.Instance.MusicVolume, 0.45f, 0.55f);
        Assert.True(AudioManager.Instance.SFXMute);
        Assert.False(AudioManager.Instance.MusicMute);
    }

    [Fact]
    public void TheCreditsOpenAtTheirEndWindBackAndRollUntilTheyAreTakenInHand()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        SceneStateManager.Instance!.Load(SceneName.Credits);
        game.Step(0.4);
        var scroll = SceneStateManager.Instance.OpenScreens.OfType<CreditsScreen>().Single().Scroll;
        Assert.Equal(0, scroll.VerticalNormalisedPosition);
        game.Step(3);
        Assert.Equal(1, scroll.VerticalNormalisedPosition);
        game.Step(3);
        Assert.InRange(scroll.VerticalNormalisedPosition, 0.5f, 0.9f);

        game.Wheel(new Vector2(0, 200), turns: -1);
        game.Step(1);
        var place = scroll.VerticalNormalisedPosition;
        game.Step(1);
        Assert.Equal(place, scroll.VerticalNormalisedPosition);
    }

    [Theory]
    [InlineData("Purrfect!", "On we go!", false)]
    [InlineData("Purrfect!", null, false)]
    [InlineData("Not really", "On we go!", true)]
    [InlineData("Not really", null, true)]
    public void OnlyWhoLikesTheGameIsAskedAgain(string thumb, string? answer, bool isAsked)
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.Show(SceneName.RateGame);
        game.Press(Key.Escape);
        game.Step(0.5);
        game.Click(thumb);
        game.Step(0.5);
        // No address is set.
        Assert.False(game.Screen.Shows("Rate the game") || game.Screen.Shows("Write to"));
        if (answer is null)
            game.Press(Key.Escape);
        else
            game.Click(answer);
        game.StepUntil(() => !SceneStateManager.Instance!.IsSceneLoaded(SceneName.RateGame), "end of the question");
        Assert.Equal(isAsked, ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStats.HasBeenAskedToRate);
        Assert.False(App.GameStateManager.IsPaused);
    }
}
