using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Shows what speaks of the cats at the table only while they can be seen: sheets leave them in view, pages don't.</summary>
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
