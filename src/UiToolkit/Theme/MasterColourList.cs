using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>The theme's colours by name. A set of others can take the place of some, for an event's own look.</summary>
public sealed class MasterColourList
{
    private const int c_noOverride = -1;

    private readonly Dictionary<string, MasterColour> m_masterColours;
    private readonly Listeners<Action> m_followers = new();
    private readonly List<(string Name, Dictionary<string, MasterColour> Colours)> m_overrideSets = [];

    public MasterColourList(IReadOnlyList<MasterColour> colours, params IEnumerable<OverrideColourList> overrideSets)
    {
        MasterColours = colours;
        m_masterColours = ByKey(colours);
        foreach (var set in overrideSets)
            m_overrideSets.Add((set.Name, ByKey(set.Colours)));
    }

    /// <summary>Another set became active, or none: everything coloured from the list looks its colour up again.</summary>
    public event Action? OverrideSetChanged
    {
        add => m_followers.Add(value);
        remove => m_followers.Remove(value);
    }

    /// <summary>The game's own list; the program sets it before the first screen.</summary>
    [field: ThreadStatic]
    public static MasterColourList? Instance { get; set; }

    public IReadOnlyList<MasterColour> MasterColours { get; }

    public int OverrideSetsCount => m_overrideSets.Count;

    /// <summary>-1 while no set is active.</summary>
    public int ActiveOverrideIndex { get; private set; } = c_noOverride;

    /// <summary>Incremented whenever the active set changes.</summary>
    internal int Version { get; private set; }

    /// <summary>An unknown key gives magenta, which nobody overlooks.</summary>
    public MasterColour GetColour(ReadOnlySpan<char> colourKey)
    {
        if (ActiveOverrideIndex != c_noOverride
            && Find(m_overrideSets[ActiveOverrideIndex].Colours, colourKey, out var colour))
            return colour;
        if (Find(m_masterColours, colourKey, out colour))
            return colour;

        Log.Warning(LogID.UI, $"Couldn't find Colour: {colourKey}");
        return new MasterColour("", Colour.Magenta);
    }

    public void SetActiveOverride(int index)
    {
        if (index < 0 || index >= OverrideSetsCount)
            Log.Warning(LogID.UI, "Requested colour set override outside bounds.");
        else
            Activate(index);
    }

    public void SetActiveOverride(string overrideName)
    {
        var index = m_overrideSets.FindIndex(set => set.Name == overrideName);
        if (index < 0)
            Log.Warning(LogID.UI, "Couldn't find colour override set with name '{0}'", overrideName);
        else
            Activate(index);
    }

    /// <summary>Adds a set at run time, in place of an earlier one of the same name, and activates it.</summary>
    public void SetActiveOverride(OverrideColourList set)
    {
        m_overrideSets.RemoveAll(known => known.Name == set.Name);
        m_overrideSets.Add((set.Name, ByKey(set.Colours)));
        Activate(m_overrideSets.Count - 1);
    }

    public void UnsetActiveOverride() => Activate(c_noOverride);

    private void Activate(int index)
    {
        ActiveOverrideIndex = index;
        Version++;
        CustomStylesList.Instance?.InvalidateColourCache();
        foreach (var tell in m_followers.All)
            tell();
    }

    private static Dictionary<string, MasterColour> ByKey(IReadOnlyList<MasterColour> colours) =>
        colours.ToDictionary(colour => colour.Key, StringComparer.Ordinal);

    private static bool Find(Dictionary<string, MasterColour> colours, ReadOnlySpan<char> key, out MasterColour colour) =>
        colours.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out colour);
}
