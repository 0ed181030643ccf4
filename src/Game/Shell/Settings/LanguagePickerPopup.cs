/*
 * Offers a button for each supported language and applies a choice at once, while saving waits
 * until the popup closes. OnWake makes the buttons once; Refresh then updates title, marks and
 * states, both on opening and whenever the language changes. Only opening scrolls to the current
 * language, so the list doesn't jump under the player's hand after a choice.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Shell;

/// <summary>Lists the languages that have texts, each under its own name. A choice is kept once the popup closes.</summary>
public sealed class LanguagePickerPopup : NestedPopup
{
    /// <summary>Name of the mark on the current language's button.</summary>
    public const string Mark = "Mark";

    private const float c_markRoom = 50;

    /// <summary>
    /// In the order of SupportedLanguages; Refresh matches the two by index.
    /// </summary>
    private readonly List<UberButton> m_languageButtons = [];
    private float m_topPadding;

    /// <summary>Copied for every language.</summary>
    public UberButton? LanguageButtonTemplate { get; set; }

    public ScrollView? ScrollView { get; set; }

    public RectTransform? ScrollContentParent { get; set; }

    private static LocalisationManager Languages => LocalisationManager.Instance;

    public static void SetLanguage(string language) => _ = Languages.ChangeLanguage(language);

    protected override void OnWake()
    {
        foreach (var language in Languages.SupportedLanguages)
        {
            var button = LanguageButtonTemplate!.Object.Clone(ScrollContentParent!.Object).Get<UberButton>()!;
            button.SetTextDirectly(LocalisationManager.GetLanguageDetails(language).Title);
            button.OnButtonPressed += () => SetLanguage(language);
            // The template is inactive, so its clone has to be switched on.
            button.Object.SetActive(true);
            m_languageButtons.Add(button);
        }
        m_topPadding = ScrollContentParent!.Object.Get<GridLayoutGroup>()?.Padding.Top ?? 0;
    }

    protected override void AddEvents()
    {
        base.AddEvents();
        LocalisationManager.OnLanguageChangedEvent += Refresh;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        LocalisationManager.OnLanguageChangedEvent -= Refresh;
    }

    protected override void RefreshScreen() => Refresh(putSelectedInView: true);

    /// <summary>
    /// Saves once for the whole visit, however many languages were tried.
    /// </summary>
    protected override void ScreenClosed() => Languages.SaveLanguageSetting();

    private void Refresh() => Refresh(putSelectedInView: false);

    private void Refresh(bool putSelectedInView)
    {
        // The grid must be laid out first, or the button positions and list height read below
        // would be out of date.
        if (putSelectedInView)
            Stage.CanvasUpdates.LayOutNow(ScrollContentParent!.Object);
        LocalizationUtil.GetLocalised(HeaderText!).SetText("LanguageHeader", Languages.CurrentLanguageDetails.Title);
        // Stays 0 if no language matches, which leads to the top of the list.
        var place = 0f;
        for (var i = 0; i < m_languageButtons.Count; i++)
        {
            var isCurrent = Languages.SupportedLanguages[i] == Languages.CurrentLanguage;
            m_languageButtons[i].SetButtonState(isCurrent ? ButtonState.Disabled : ButtonState.Standard);
            var look = m_languageButtons[i].ScaleParent!;
            look.Find(Mark)!.SetActive(isCurrent);
            look.Get<ButtonFace>()!.MarkRoom = isCurrent ? c_markRoom : 0;
            if (isCurrent)
                place = MathF.Abs(m_languageButtons[i].Rect.AnchoredPosition.Y);
        }
        if (putSelectedInView)
            BringIntoView(place);
    }

    /// <summary>
    /// Takes the depth of the button's centre and turns it into a scroll position, where 1 is the
    /// top. With seven rows the list is 980 high and room is 980 - 116 - 12 = 852. The first row,
    /// at 70, gives way 0 and position 1; the fourth, at 490, gives 420 / 852, so about 0.51.
    /// </summary>
    private void BringIntoView(float place)
    {
        var button = LanguageButtonTemplate!.Rect.Size.Y;
        var room = ScrollContentParent!.Size.Y - button - m_topPadding;
        var way = room > 0 ? Math.Clamp((place - button / 2 - m_topPadding) / room, 0, 1) : 0;
        ScrollView!.VerticalNormalisedPosition = 1 - way;
    }
}
