using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

/// <summary>Leaves out buttons that have no screen or address to open; the others close up.</summary>
public sealed class SettingsScene : SceneBuilder
{
    private const float c_left = 48;
    private const float c_right = 492;
    private const float c_firstRow = 446;
    private const float c_rowDistance = 152;
    private const float c_rowsDrawn = 3;
    private const float c_linksHeight = 116;

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<SettingsScreen>(SceneName.Settings, canvas);
        screen.IsClosable = true;
        var hasInbox = SceneStateManager.Instance?.GetScene(SceneName.Inbox) is not null;
        bool[] isShown =
        [
            hasInbox, true, true, Links.CustomerSupport().Length > 0, true, Links.MoreGames().Length > 0,
        ];
        var hasLinks = Links.PrivacyPolicy().Length > 0;
        var rows = (isShown.Count(static shown => shown) + 1) / 2;
        var spared = (c_rowsDrawn - rows) * c_rowDistance + (hasLinks ? 0 : c_linksHeight);
        var height = 1104 - spared;

        var popup = Kit.Popup(canvas, 60, 552 + spared / 2, 960, height, "SettingsHeader");
        AddCat(popup, screen, 636 + spared / 2);
        var panel = popup.Panel;
        AudioSettingsUI.Create(panel, 48, 98, isMusic: true);
        AudioSettingsUI.Create(panel, 48, 262, isMusic: false);
        AddButtons(panel, screen, isShown);
        AddLinks(panel, screen, c_firstRow + rows * c_rowDistance + 12, hasLinks);
        screen.ABTestIDText = Kit.CentredLine(panel, 480, height - 48, 800, TextLook.Bold(TextLook.Small).Soft);

        screen.LanguagePicker = LanguagePicker.Create(canvas);
    }

    private static void AddCat(KitPopup popup, SettingsScreen screen, float feet)
    {
        var stage = Kit.Fill(popup.Root, "Dancer");
        Kit.Glow(stage, 190, feet - 560, 700, 640);
        screen.Notes = Sprays.Add(stage, "Notes", Sprays.Notes(stage.Stage.Art));
        screen.Notes.Rect.PlaceFromTop(540, feet - 330, 0, 0);
        screen.Cat = ScreenCats.Seat(stage, 540, feet, 444);
        // Between the veil and the panel.
        stage.SiblingIndex = popup.Panel.SiblingIndex;
    }

    private static void AddButtons(SceneObject panel, SettingsScreen screen, bool[] isShown)
    {
        var place = 0;
        screen.InboxButton = Add(0, "InboxButton", "icon_mail");
        Kit.Badges(screen.InboxButton);
        screen.LanguageButton = Add(1, "LanguageButton", "icon_language");
        screen.GameServicesButton = Add(2, "GameServicesButton", "icon_cloud");
        screen.CsButton = Add(3, "CustomerSupport", "icon_help");
        screen.CreditsButton = Add(4, "CreditsHeader", "icon_credits");
        screen.MoreGamesButton = Add(5, "MoreGames", "icon_more_games");

        UberButton Add(int index, string text, string icon)
        {
            var button = Kit.Button(
                panel, place % 2 == 0 ? c_left : c_right, c_firstRow + place / 2 * c_rowDistance, 420, 132, text);
            Kit.ButtonIcon(button, icon, 92, isList: true);
            button.PrimaryText!.MaxSize = 38;
            button.Object.SetActive(isShown[index]);
            if (isShown[index])
                place++;
            return button;
        }
    }

    private static void AddLinks(SceneObject panel, SettingsScreen screen, float y, bool isShown)
    {
        screen.PrivacyButton = Add(c_left, "PrivacyPolicy", "icon_privacy");
        screen.TermsButton = Add(c_right, "TermsOfUse", "icon_terms");

        UberButton Add(float x, string text, string icon)
        {
            var button = Kit.PictureButton(panel, x, y, 420, 92, text);
            var look = Kit.Card(button.ScaleParent!, 0, 0, 420, 92);
            Kit.Icon(look, 56, 42, 60, icon);
            Kit.Label(look, 104, 0, 300, 84, TextLook.Bold(33), text, Alignment.MiddleLeft);
            button.Object.SetActive(isShown);
            return button;
        }
    }
}
