using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Fades a cat over to each new look once that is drawn. A reused row of a list never shows the cat of the row before.</summary>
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

    // The object may have been hidden in the middle of a fade.
    protected override void OnEnable() =>
        CanvasGroup.Alpha = Drawing.HasPicture ? 1 : 0;
}
