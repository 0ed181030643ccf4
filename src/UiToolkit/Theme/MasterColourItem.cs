using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Keeps something on its object in a colour of the theme, also when the theme changes.</summary>
public abstract class MasterColourItem : Component
{
    private string m_masterColour = "";
    private float m_defaultAlpha = 1;

    /// <param name="defaultAlpha">Used unless the theme's colour has an alpha of its own.</param>
    public void SetColour(string masterColourKey, float defaultAlpha = 1)
    {
        (m_masterColour, m_defaultAlpha) = (masterColourKey, defaultAlpha);
        if (IsActiveAndEnabled)
            UpdateColour();
    }

    public void UpdateColour()
    {
        if (m_masterColour.Length == 0 || MasterColourList.Instance is not { } colours)
            return;
        var entry = colours.GetColour(m_masterColour);
        UpdateColour(entry.OverrideAlpha ? entry.Colour : entry.Colour.WithAlpha(m_defaultAlpha));
    }

    protected abstract void UpdateColour(Colour colour);

    protected override void OnEnable()
    {
        UpdateColour();
        if (MasterColourList.Instance is { } colours)
            colours.OverrideSetChanged += UpdateColour;
    }

    protected override void OnDisable()
    {
        if (MasterColourList.Instance is { } colours)
            colours.OverrideSetChanged -= UpdateColour;
    }
}
