namespace CrumbClub.Engine;

/// <summary>How a window starts.</summary>
public sealed record WindowOptions
{
    public string Title { get; init; } = "";

    /// <summary>The program's name for the desktop, which finds its icon and its place in the menu by it.</summary>
    public string Id { get; init; } = "";

    /// <summary>Size on a common screen; larger where the system shows things larger.</summary>
    public int Width { get; init; } = 540;

    public int Height { get; init; } = 960;

    /// <summary>Draws into memory: needs no display.</summary>
    public bool IsOffScreen { get; init; }
}
