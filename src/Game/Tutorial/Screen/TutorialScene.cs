using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

public sealed class TutorialScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        root.SetActive(false);
        var canvas = Kit.Canvas(root, CanvasOrder.Lesson);
        var screen = root.Add<TutorialScreen>();
        screen.TutorialButtonHighlighter = TutorialButtonHighlighter.Create(canvas);
        screen.TutorialDialogueManager = TutorialDialogueManager.Create(canvas);
        screen.SceneName = SceneName.Tutorial;
        screen.IsPermanent = true;
        screen.Canvases.Add(canvas.Get<Canvas>()!);
        root.SetActive(true);
    }
}
