using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>
/// Has a cat fade over to each new look once that is drawn. In lists, where one picture serves many cats, nobody is seen
/// with another one's face meanwhile.
/// </summary>
internal sealed class CatImage : AAsyncImage<CatLook>
{
    private CatDrawing Drawing => Get<CatDrawing>()!;

    public static void Add(CatVisualSetupUI cat)
    {
        cat.Get<CatDrawing>()!.DrawsAhead = true;
        cat.Object.Add<CatImage>();
    }

    protected override Task Load(CatLook asset, CancellationToken cancellationToken) => Stage.Art.Prepare(asset.Pictures);

    protected override void UpdateImage(CatLook asset) => Drawing.Take(asset);

    protected override void Unload(CatLook asset) => Drawing.Forget(asset);

    // It may have been hidden half-way.
    protected override void OnEnable() =>
        CanvasGroup.Alpha = Drawing.HasPicture ? 1 : 0;
}
