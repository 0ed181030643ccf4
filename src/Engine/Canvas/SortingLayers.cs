namespace CrumbClub.Engine;

/// <summary>The layers of the picture by name, from back to front.</summary>
public static class SortingLayers
{
    private static readonly string[] s_names =
    [
        "Default", "CatRow0", "CatRow1", "CatRow2", "CatRow3", "CatRow4", "CatRow5", "CatRow6", "CatRow7", "Gacha", "UI",
        "Tutorial"
    ];

    public static IReadOnlyList<string> Names => s_names;

    public static int IndexOf(string name)
    {
        var index = Array.IndexOf(s_names, name);
        return index >= 0 ? index : throw new ArgumentException($"There is no sorting layer \"{name}\".", nameof(name));
    }
}
