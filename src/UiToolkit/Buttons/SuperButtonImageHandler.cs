/*
 * Copies the content's sprite, even a null one, to the image, if one is assigned.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

public sealed class SuperButtonImageHandler : SuperButtonContentHandler<SuperButtonImage>
{
    public Image? Image { get; set; }

    protected override void ApplyContent(SuperButtonImage content) => Image?.Sprite = content.Image;
}
