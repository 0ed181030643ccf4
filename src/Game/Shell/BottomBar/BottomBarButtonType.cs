namespace CrumbClub.Game.Shell;

/// <summary>The tabs along the bottom edge; Count stands for none.</summary>
public enum BottomBarButtonType
{
    ClickerGeneratorTab,
    IdleGeneratorTab,
    PrestigeTab,
    StoreTab,
    EventsTab,
    OutfitsTab,
    SocialTab,
    Count,
}
