namespace CrumbClub.Services;

/// <summary>When an offer is made; sent by name.</summary>
public enum FlowPlacement
{
    PreGame,
    InGame,
    PostGame,
    Menus,
}
