using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Toggles of which one at most is on.</summary>
public sealed class SuperToggleGroup : Component
{
    private List<SuperToggle> m_toggles = [];

    /// <summary>Whether all of them may be off.</summary>
    public bool AllowSwitchOff { get; set; }

    /// <summary>The active toggles, in the order of their registration.</summary>
    public IReadOnlyList<SuperToggle> RegisteredToggles => m_toggles;

    public void RegisterToggle(SuperToggle toggle)
    {
        if (!m_toggles.Contains(toggle))
            m_toggles.Add(toggle);
    }

    public void UnregisterToggle(SuperToggle toggle) => m_toggles.Remove(toggle);

    /// <summary>Turns all others off.</summary>
    public void NotifyToggleOn(SuperToggle toggle, bool sendCallback = true)
    {
        if (!m_toggles.Contains(toggle))
            throw new ArgumentException($"Toggle {toggle?.Object} is not part of ToggleGroup {Object}");
        TurnOff(except: toggle, sendCallback);
    }

    public bool AnyTogglesOn() => m_toggles.Exists(static toggle => toggle.IsOn);

    /// <summary>Switches all toggles off, even if <see cref="AllowSwitchOff"/> is false.</summary>
    public void SetAllTogglesOff(bool sendCallback = true)
    {
        var allowSwitchOff = AllowSwitchOff;
        AllowSwitchOff = true;
        try
        {
            TurnOff(except: null, sendCallback);
        }
        finally
        {
            AllowSwitchOff = allowSwitchOff;
        }
    }

    /// <summary>Turns the first one on if one has to be.</summary>
    public void EnsureValidState()
    {
        if (!AllowSwitchOff && m_toggles.Count > 0 && !AnyTogglesOn())
            m_toggles[0].Set(true);
    }

    protected override void OnStart() => EnsureValidState();

    protected override void OnCloned() => m_toggles = [];

    private void TurnOff(SuperToggle? except, bool sendCallback)
    {
        // Iterates over a copy, since a listener may disable a toggle, which unregisters it.
        foreach (var toggle in m_toggles.ToArray())
        {
            if (!ReferenceEquals(toggle, except))
                toggle.Set(false, sendCallback);
        }
    }
}
