/*
 * Lets the player type a name, judges it at each change and saves it once it is acceptable. Filter
 * drops what can't be shown and notes that in m_hasRefused; Check turns the note into the hint
 * below the field and also updates the count and the button. The button and the field's Submitted
 * event both lead to Choose, which saves the name and closes the popup.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Asks for the player's name.</summary>
internal sealed class PlayerNamePopup : NestedPopup
{
    private CatVisualSetupUI m_cat = null!;
    private TextField m_field = null!;
    private GameText m_count = null!;
    private GameText m_rule = null!;
    private UberButton m_done = null!;
    private bool m_hasRefused;

    public static PlayerNamePopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<PlayerNamePopup>(canvas, 80, 420, 920, 1020, "NameHeader");
        popup.m_cat = ScreenCats.Seat(MeadowPicture.Add(panel, 40, 92, 840, 440), 420, 416, 380 * ScreenCats.WidthOfHeight, CatClips.Laugh);
        Kit.CentredLine(panel, 460, 592, 840, TextLook.Bold(38), "NameDesc");
        popup.m_field = Kit.TextField(panel, 100, 622, 720, 124, 58);
        popup.m_field.MaxLength = PlayerTexts.LongestName;
        popup.m_field.Filter = popup.Filter;
        popup.m_rule = Kit.Line(panel, 124, 792, 460, TextLook.Reading(30).Soft, "NameRule");
        popup.m_count = Kit.Line(panel, 596, 792, 200, TextLook.Bold(32), alignment: Alignment.UpperRight);
        popup.m_done = Kit.Button(panel, 230, 826, 460, 140, "NameDone", ButtonState.CTA);
        return popup;
    }

    protected override void AddEvents()
    {
        m_field.Changed += Check;
        m_field.Submitted += Choose;
        m_done.OnButtonPressed += Choose;
    }

    protected override void RemoveEvents()
    {
        m_field.Changed -= Check;
        m_field.Submitted -= Choose;
        m_done.OnButtonPressed -= Choose;
    }

    protected override void OnScreenOpened()
    {
        ClubCats.DressOwn(m_cat);
        m_field.Write(PlayerName.Own);
        // With the present name selected, typing replaces it at once.
        m_field.SelectAll();
    }

    private string Filter(string text)
    {
        var clean = PlayerTexts.Clean(text, PlayerTexts.LongestName, keepsEnds: true);
        var shown = PlayerTexts.KeepShown(clean);
        // Only what KeepShown drops counts as refused. If Clean leaves 8 characters and KeepShown
        // 6 of them, the hint turns red; what Clean itself removes brings no message.
        m_hasRefused = shown.Length < clean.Length;
        return shown;
    }

    private void Check()
    {
        LocalizationUtil.SetText(m_rule, m_hasRefused ? "NameUnreadable" : "NameRule");
        m_rule.Colour = m_hasRefused ? ColourManager.Red : KitColours.InkSoft;
        // The note is used up here, so the usual rule returns with the next change unless Filter
        // refuses something again.
        m_hasRefused = false;
        m_count.Text = UtilStringFormator.ValueDivider(m_field.Text.Length, PlayerTexts.LongestName, withSpaces: true);
        m_done.SetButtonState(PlayerName.IsGood(m_field.Text) ? ButtonState.CTA : ButtonState.Disabled);
    }

    private void Choose()
    {
        // The field can submit while the button is disabled, so the name is tested here too.
        if (!PlayerName.IsGood(m_field.Text))
            return;
        PlayerName.Choose(m_field.Text);
        CloseScreen();
    }
}
