using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

public sealed class PhotoTests
{
    [Fact]
    public void SaysCopiedOnceItIs()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.DayOne);
        game.Show(SceneName.PhotoShoot);
        game.Click("Shutter");
        game.StepUntil(() => game.Screen.Find("PhotoCopy") is not null, "photograph", atMost: 300);
        game.Step(1);
        Assert.True(game.Screen.Shows(Path.Combine(SaveFolder.Path, "photos")), "Nobody says where it lies.");
        game.Click("PhotoCopy");
        Assert.False(game.Screen.Shows("Copied"));
        game.StepUntil(() => game.Screen.Shows("Copied"), "word that it is copied", atMost: 300);
    }

    [Fact]
    public void KeepsThePhotographThoughTheNoteOfItFails()
    {
        using var game = new PlayedGame(complain: static _ => { });
        game.Become(PlayerState.DayOne);
        game.Show(SceneName.PhotoShoot);
        App.GameEventManager.OnOutfitPhotoTaken += static _ => throw new InvalidDataException("A note can't be taken.");
        game.Click("Shutter");
        game.StepUntil(() => game.Screen.Find("PhotoCopy") is not null, "photograph", atMost: 300);
    }
}
