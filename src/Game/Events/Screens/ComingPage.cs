/*
 * Stands in for the event pages and names the one that will open first, with the trophies it asks
 * for or the plates still missing. Create builds the page inactive, fills its fields and registers
 * it with EventsStages, which shows the matching scene once the page is active. Enabling the page
 * works out the choice afresh, and each node completed while it is enabled does so again.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Takes the place of the pages while none of them is open yet, and tells which opens first and when.</summary>
internal sealed class ComingPage : Component
{
    private const float c_iconSize = 190;

    private IReadOnlyList<EventsTab> m_tabs = null!;
    private Image m_icon = null!;
    private GameText m_name = null!;
    private GameText m_time = null!;
    private CatVisualSetupUI m_cat = null!;

    public static ComingPage Create(EventsStages stages, SceneObject sheet, IReadOnlyList<EventsTab> tabs)
    {
        var page = Kit.Fill(sheet, "ComingPage");
        // Inactive before the component is added, since OnEnable reads m_cat, m_tabs and the
        // texts, which are filled in only below.
        page.SetActive(false);
        var coming = page.Add<ComingPage>();
        coming.m_tabs = tabs;

        var stage = stages.Add(page);
        PartyStreet.Create(stage, 800).Show(null);
        Kit.Label(stage, 44, 300, 480, 230, TextLook.White(92, KitColours.OnWorld), "EventsComingHeader", Alignment.MiddleLeft).LineSpacing = 0.86f;
        coming.m_cat = ScreenCats.Seat(stage, 776, 832, 500 * ScreenCats.WidthOfHeight);

        WaitingGuests.Create(page).StandBelow(1232);
        var card = PartyLook.Card(page, 32, 812, 1016, 300, Colour.Html("#FFE7A6"), Colour.Html("#E0A050"), Colour.Html("#FFCB9E"));
        coming.m_icon = Kit.Icon(card, 150, 146, c_iconSize, "icon_event");
        coming.m_name = Kit.Line(card, 282, 128, 700, TextLook.Bold(62));
        coming.m_time = Kit.Line(card, 282, 206, 700, TextLook.Bold(46) with { Colour = PartyLook.Berry });
        return coming;
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnProgressionNodeComplete += OnNodeComplete;
        m_cat.ShowDressed(null);
        Show();
    }

    protected override void OnDisable() => App.GameEventManager.OnProgressionNodeComplete -= OnNodeComplete;

    private void OnNodeComplete(ProgressionData data) => Show();

    private void Show()
    {
        var features = App.DefinitionManager.GetTutorialFeatureUnlockDatabase();
        // Compares the world first and the node only between equal worlds, so world 2 node 5 comes
        // before world 3 node 1; of equal tabs the first in the list wins. The list must not be
        // empty, as MinBy throws then.
        var (next, at) = m_tabs.Select(tab => (Tab: tab, At: features.GetTutorialFeatureUnlockByID(tab.Feature)!))
            .MinBy(static page => (page.At.WorldProgression, page.At.NodeProgression));
        m_icon.Sprite = Kit.SpriteFor($"ui/{next.Icon}", c_iconSize, c_iconSize);
        LocalizationUtil.SetText(m_name, next.Name);
        if (at.WorldProgression > WorldProgressionManager.Trophies)
        {
            m_time.Text = RichTextIconFormatter.FormatTrophyIconColour(
                UtilStringFormator.FormatClickerNumber(at.WorldProgression, 0, 0), m_time.Colour);
            return;
        }

        // The world is reached, so only nodes count: node 7 seen from node 4 gives 3. It shows at
        // least 1.
        var plates = at.NodeProgression - WorldProgressionManager.Instance!.CurrentProgressionData.Node;
        LocalizationUtil.SetText(m_time, "ProgressionFoodDesc", UtilStringFormator.FormatNumber(Math.Max(1, plates)));
    }
}
