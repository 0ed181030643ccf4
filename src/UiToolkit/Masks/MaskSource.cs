namespace CrumbClub.UiToolkit;

/// <summary>Where a soft mask takes its picture from.</summary>
public enum MaskSource
{
    Sprite,
    Texture
}
