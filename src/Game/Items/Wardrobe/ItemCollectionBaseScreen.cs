using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Holds the wardrobe and its popups ready for as long as the game runs.</summary>
public sealed class ItemCollectionBaseScreen : ScreenBase
{
    public static ItemCollectionBaseScreen? Instance { get; private set; }

    public ItemPopup ItemPopup { get; set; } = null!;

    protected override void OnWake() => Instance = this;

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }
}
