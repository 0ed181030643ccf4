using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

/// <summary>The whole game with its world before a camera, off screen.</summary>
internal sealed class WorldStudio : IDisposable
{
    private readonly ScreenStudio m_studio;

    public WorldStudio(int width = 540, int height = 960)
    {
        m_studio = new ScreenStudio(width, height);
        Game.AddAllManagers();
        // The first theme is chosen in the managers' first frame.
        Game.Play(0.1);
        Root = Stage.LoadNow(new GameVisualsScene());
        Game.Play(0.1);
    }

    public TestGame Game => m_studio.Game;

    public Stage Stage => m_studio.Stage;

    public SceneObject Root { get; }

    public static GameVisualsManager Visuals => GameVisualsManager.Instance!;

    public static WorldProgressionManager World => WorldProgressionManager.Instance!;

    /// <summary>Hires the first so many cats of the list.</summary>
    public static void Hire(int count)
    {
        var engine = ClickerEngine.Instance!;
        while (engine.BaseIdleGenerators.Count < count)
            engine.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[engine.BaseIdleGenerators.Count]);
    }

    public void Press(float x, float y) => m_studio.Click(x, y);

    public void Press(Key key) => m_studio.Press(key);

    public Picture Photograph(string name) => m_studio.Photograph(name);

    public void Dispose() => m_studio.Dispose();
}
