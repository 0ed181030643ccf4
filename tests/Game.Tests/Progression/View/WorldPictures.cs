using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

/// <summary>A walk through the world for people to look at.</summary>
[Collection("Screen")]
public sealed class WorldPictures
{
    [PictureFact]
    public void TheTable()
    {
        foreach (var cats in new[] { 0, 13, 28 })
            PhotographTable(cats);
    }

    [PictureFact]
    public void AFight()
    {
        using var studio = new WorldStudio(1080, 1920);
        studio.Stage.LoadNow(new GameScene());
        WorldStudio.Hire(6);
        studio.Game.Play(1);
        WorldStudio.World.StartBossButtonPressed();
        studio.Game.Play(0.35);
        studio.Photograph("fight-0-arrival");
        studio.Game.Play(0.4);
        studio.Photograph("fight-1-ready");
        studio.Game.Play(0.5);
        studio.Photograph("fight-2-go");
        studio.Game.Play(1.2);
        studio.Photograph("fight-3-eating");
        while (WorldStudio.World.BossProgression is { GetBossEnded: false })
            studio.Press(300, 1100);
        studio.Game.Play(0.9);
        studio.Photograph("fight-4-over");
        studio.Game.Play(0.7);
        studio.Photograph("fight-5-trophy");
        studio.Game.Play(3);
        studio.Photograph("fight-6-after");
    }

    [PictureFact]
    public void PowersAndTheCrowning()
    {
        using var studio = new WorldStudio();
        WorldStudio.Hire(9);
        foreach (var skill in new[] { "Skill_1", "Skill_4", "Skill_6" })
            App.GameEventManager.BuffAdded(new Buff(App.DefinitionManager.GetBuffDefinitionByID(skill)!, 1));
        studio.Game.Play(3);
        studio.Press(300, 1200);
        studio.Photograph("powers");

        studio.Game.Play(0.3);
        SceneStateManager.Instance!.ToggleBottomMenu(true, BottomBarButtonType.IdleGeneratorTab);
        studio.Game.Play(1);
        studio.Photograph("below-a-sheet");
        SceneStateManager.Instance.ToggleBottomMenu(false, BottomBarButtonType.IdleGeneratorTab);
        studio.Game.Play(1);
        App.GameEventManager.PrestigeSequenceStart();
        studio.Game.Play(0.7);
        studio.Photograph("crowning-0");
        studio.Game.Play(0.5);
        studio.Photograph("crowning-1");
    }

    private static void PhotographTable(int cats)
    {
        using var studio = new WorldStudio(1080, 1920);
        studio.Stage.LoadNow(new GameScene());
        // Hired cats would soon have eaten their way to a rival.
        ClickerEngine.Instance!.UseConstentProgression = false;
        WorldStudio.Hire(cats);
        studio.Game.Play(2);
        for (var i = 0; i < 8; i++)
        {
            studio.Press(500, 1100);
            studio.Game.Play(0.07);
        }
        studio.Photograph($"world-{cats}");
        for (var i = 0; i < 14; i++)
            App.GameEventManager.CoinStackEarned(i, i % 5 == 0, 3);
        studio.Game.Play(0.6);
        studio.Photograph($"world-{cats}-coins");
    }
}
