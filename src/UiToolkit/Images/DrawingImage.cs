using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Shows a drawing of the game on the image of its object. Other threads make its pixels, so no frame waits for it.</summary>
public sealed class DrawingImage : AAsyncImage<ArtRequest>
{
    protected override Task Load(ArtRequest asset, CancellationToken cancellationToken) => Stage.Art.Prepare([asset]);

    protected override void UpdateImage(ArtRequest asset) => Get<Image>()!.Sprite = Stage.Art.Get(asset);

    // The art library keeps a drawing as long as someone shows it.
    protected override void Unload(ArtRequest asset)
    {
    }
}
