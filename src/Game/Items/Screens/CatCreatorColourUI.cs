/*
 * Builds one round colour button for a role's page in the cat creator and passes a press on to the
 * screen. Create makes the tab, switched off and without a colour; Initialize then gives it
 * colour, screen and role, and switches it on. Only while it is enabled does it listen to its tab.
 * The static swatch helpers also serve the tabs above the pages.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Items;

/// <summary>A colour to choose for one role of the cat.</summary>
public sealed class CatCreatorColourUI : Component
{
    /// <summary>The round part is 120 wide.</summary>
    public const float Size = 136;

    private const string c_drawing = "ui/swatch";
    private const float c_ringSize = 170;

    private CatCreatorScreen? m_screen;
    private Colour m_colour;
    /// <summary>
    /// Index of the role, not of this colour: the screen uses it to find both the role and the
    /// swatch to repaint.
    /// </summary>
    private int m_tabIndex;

    public UberTab Tab { get; private set; } = null!;

    public static CatCreatorColourUI Create(UberTabHandler choices, float centreX, float centreY)
    {
        var tab = Kit.PictureTab(choices, centreX - Size / 2, centreY - Size / 2, Size, Size, "Colour");
        var mark = Kit.Fill(tab.ScaleParent!, "Chosen");
        // The ring is larger than the swatch, so its offset is negative: (136 - 170) / 2 = -17 on
        // each side.
        Kit.Picture(mark, (Size - c_ringSize) / 2, (Size - c_ringSize) / 2, c_ringSize, c_ringSize, "fx/ring").Colour =
            ColourManager.GetYellows(2);
        Kit.Icon(mark, Size - 16, 16, 64, "mark_chosen");
        mark.SetActive(false);
        tab.TabPanel = mark;
        // Switched off before the component is added, because OnEnable needs Tab, which is set
        // afterwards.
        tab.Object.SetActive(false);
        var choice = tab.Object.Add<CatCreatorColourUI>();
        choice.Tab = tab;
        return choice;
    }

    /// <summary>A ball of that colour.</summary>
    public static Image AddSwatch(SceneObject parent, float centreX, float centreY, float size, Colour colour)
    {
        var swatch = Kit.Picture(parent, centreX - size / 2, centreY - size / 2, size, size, c_drawing, colour);
        // Goes behind its siblings; otherwise the swatch, added last, would cover the ring and the
        // mark.
        swatch.Object.SiblingIndex = 0;
        return swatch;
    }

    public static void Paint(Image swatch, Colour colour) =>
        swatch.Sprite = Kit.SpriteFor(c_drawing, swatch.Rect.Size.X, swatch.Rect.Size.Y, colour);

    /// <summary>Says which colour it stands for, and shows it.</summary>
    public void Initialize(Colour colour, CatCreatorScreen screen, int tabIndex)
    {
        (m_colour, m_screen, m_tabIndex) = (colour, screen, tabIndex);
        AddSwatch(Tab.ScaleParent!, Size / 2, Size / 2, Size, colour);
        Object.SetActive(true);
    }

    protected override void OnEnable() => Tab.OnButtonPressed += Choose;

    protected override void OnDisable() => Tab.OnButtonPressed -= Choose;

    private void Choose()
    {
        m_screen?.SetColour(m_tabIndex, m_colour);
        Tab.SetAsDefault();
    }
}
