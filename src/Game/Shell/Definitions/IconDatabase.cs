namespace CrumbClub.Game.Shell;

/// <summary>The pictures of buffs, powers and events.</summary>
public sealed class IconDatabase
{
    public List<IconSprite> Icons { get; init; } = [];
}
