using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Hides the callouts while a full page covers the cats; sheets leave the cats in view.</summary>
internal sealed class HidesBehindPages : Component
{
    public CanvasGroup Group { get; set; } = null!;

    protected override void OnUpdate()
    {
        var isPageOpen = SceneStateManager.Instance?.CurrentlyOpenBottomMenu() is BottomBarButtonType.StoreTab
            or BottomBarButtonType.EventsTab or BottomBarButtonType.OutfitsTab or BottomBarButtonType.SocialTab;
        Group.Alpha = isPageOpen ? 0 : 1;
    }
}
