namespace CrumbClub.Engine;

/// <summary>The layers of the picture by name, from back to front.</summary>
public static class SortingLayers
{
    private static readonly string[] s_names =
    [
        "Backdrop", "CatRow7", "CatRow6", "CatRow5", "CatRow4", "CatRow3", "CatRow2", "CatRow1", "CatRow0", "Default",
        "Gacha", "UI", "Tutorial"
    ];

    public static IReadOnlyList<string> Names => s_names;

    /// <summary>The layer of everything that has no other.</summary>
    internal static int Default { get; } = IndexOf("Default");

    public static int IndexOf(string name)
    {
        var index = Array.IndexOf(s_names, name);
        return index >= 0 ? index : throw new ArgumentException($"There is no sorting layer \"{name}\".", nameof(name));
    }
}
