using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

public sealed class TutorialScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Lesson);
        var screen = root.AddScreen<TutorialScreen>(SceneName.Tutorial, canvas);
        screen.IsPermanent = true;
        screen.TutorialButtonHighlighter = TutorialButtonHighlighter.Create(canvas);
        screen.TutorialDialogueManager = TutorialDialogueManager.Create(canvas);
    }
}
