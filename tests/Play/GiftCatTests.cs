using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

public sealed class GiftCatTests
{
    [Fact]
    public void TheGiftCatDriftsInBringsSomethingAndFliesOff()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        // The game stands still while the shop makes its offers.
        for (var second = 0; GameplayGiftManager.Instance!.CurrentGift is null && second < 40; second++)
        {
            if (game.Screen.Find("NoThanks") is not null)
                game.Click("NoThanks");
            game.Step(1);
        }
        game.Step(2);
        game.Picture("gift-cat");
        var gift = GameplayGiftManager.Instance!.CurrentGift!;
        Assert.NotNull(game.Screen.Find("GiftCat"));
        game.Click("GiftCat");
        game.Step(0.6);
        game.Picture("gift-popup");
        game.Click("Claim");
        game.Step(0.3);
        game.Picture("gift-leaves");
        Assert.True(gift.HasBeenClaimed);
        game.Step(3);
        Assert.True(SceneStateManager.Instance!.AllPermanentScreensClosed);
    }
}
