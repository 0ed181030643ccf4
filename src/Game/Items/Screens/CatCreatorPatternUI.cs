/*
 * Builds one card in the list of markings, with a small cat that wears them, and reports a press
 * to the screen. Create lays out the card while it is switched off; Initialize supplies the style,
 * the screen and the index, dresses the cat and switches the card on.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Items;

/// <summary>Markings to choose for the cat, worn by a white one.</summary>
public sealed class CatCreatorPatternUI : Component
{
    public const float Width = 240;
    public const float Height = 248;

    private const float c_catHeight = 200;
    private const float c_frame = 12;

    private CatVisualSetupUI? m_cat;
    private CatCreatorScreen? m_screen;
    private CatStyle? m_style;
    /// <summary>
    /// Place in the list of templates; the screen saves it as the chosen pattern and later uses it
    /// to mark this card again.
    /// </summary>
    private int m_index;

    public UberTab Tab { get; private set; } = null!;

    public static CatCreatorPatternUI Create(UberTabHandler choices, float x, float y)
    {
        var tab = Kit.PictureTab(choices, x, y, Width, Height, "Pattern");
        var look = tab.ScaleParent!;
        Kit.Card(look, 0, 0, Width, Height);
        var mark = Kit.Fill(look, "Chosen");
        Kit.Card(mark, 0, 0, Width, Height, "card_chosen");
        // Added after the chosen card, so the window stays visible over it. It measures 216 by
        // 216: 240 - 24 wide and 248 - 24 - 8 high.
        Kit.Piece(look, c_frame, c_frame, Width - 2 * c_frame, Height - 2 * c_frame - 8, "card_window");
        mark.SetActive(false);
        tab.TabPanel = mark;
        tab.OpenStateImage = Kit.Icon(look, Width - 12, 12, 64, "mark_chosen").Object;
        tab.OpenStateImage.SetActive(false);

        // Must be off until Tab is set, since OnEnable subscribes to it.
        tab.Object.SetActive(false);
        var choice = tab.Object.Add<CatCreatorPatternUI>();
        choice.Tab = tab;
        choice.m_cat = CatVisualSetupUI.Create("Cat", look);
        choice.m_cat.Get<CatDrawing>()!.DrawsAhead = true;
        // Keeps the cat at 6 to 7: 200 high gives about 171 wide, which leaves some 34 on each
        // side.
        var width = c_catHeight * 6 / 7;
        choice.m_cat.Rect.PlaceFromTop((Width - width) / 2, 22, width, c_catHeight);
        return choice;
    }

    /// <summary>Says which markings it stands for, and shows them.</summary>
    public void Initialize(CatStyle style, CatCreatorScreen screen, int index)
    {
        (m_style, m_screen, m_index) = (style, screen, index);
        m_cat!.SetCatStyle(style);
        Object.SetActive(true);
    }

    protected override void OnEnable() => Tab.OnButtonPressed += Choose;

    protected override void OnDisable() => Tab.OnButtonPressed -= Choose;

    private void Choose()
    {
        m_screen?.SetPattern(m_style!, m_index);
        Tab.SetAsDefault();
    }
}
