using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Builds the popups that belong to the cats' list.</summary>
internal static class GeneratorPopups
{
    private static readonly Colour s_arrow = Colour.Html("#FF9A4D");

    public static IdleGeneratorDetailsPopup AddDetails(SceneObject canvas)
    {
        var (popup, panel) = NestedPopup.CreateOnPanel<IdleGeneratorDetailsPopup>(canvas, 48, 300, 984, 1324, "");
        popup.CatPortrait = CatPortrait.Add(panel, 44, 92, 272);
        var owned = popup.OwnedFanDetailsParent = Kit.Fill(panel, "Hired");
        popup.GeneratorLevelCapText = Kit.Line(owned, 344, 138, 570, TextLook.Bold(46));
        popup.GeneratorLevelText = Kit.Line(owned, 344, 196, 570, TextLook.Bold(40));
        popup.GeneratorOutputText = Kit.Line(owned, 344, 250, 570, TextLook.Bold(36).Soft);
        popup.GeneratorIdlePopupAutoDescText =
            Kit.Label(owned, 344, 275, 570, 80, TextLook.Reading(30), alignment: Alignment.UpperLeft);
        popup.PremiumFanParent = Kit.Label(
            panel, 344, 92, 570, 272, TextLook.Reading(30), "PremiumFanBundleDesc", Alignment.MiddleLeft).Object;

        var list = popup.BuffScrollRect = Kit.List(
            panel, 40, 396 - IdleGeneratorDetailsPopup.RoomForBadge, 904, 876 + IdleGeneratorDetailsPopup.RoomForBadge, "Tricks");
        popup.IdleBuffGeneratorUITemplate = NewTrick(list.Content.Object);
        Kit.SoftEdges(list.Object);
        return popup;
    }

    public static LimitBreakPopup AddLimitBreak(SceneObject canvas)
    {
        var (popup, panel) = NestedPopup.CreateOnPanel<LimitBreakPopup>(canvas, 100, 430, 880, 1040, "LimitHeader");
        popup.CatPortrait = CatPortrait.Add(panel, 300, 96, 280);
        var limits = Kit.Card(panel, 40, 408, 800, 128);
        popup.GeneratorLevelCapTextCurrent = Kit.Label(limits, 20, 8, 290, 104, TextLook.Bold(64), alignment: Alignment.MiddleRight);
        Kit.Icon(limits, 380, 60, 64, "icon_arrow_right").Colour = s_arrow;
        popup.GeneratorLevelCapTextNext = Kit.Label(limits, 460, 8, 330, 104, TextLook.Bold(64), alignment: Alignment.MiddleLeft);
        popup.GeneratorLevelText = Kit.CentredLine(panel, 440, 600, 800, TextLook.Bold(40));

        var output = Kit.Card(panel, 40, 636, 800, 168);
        popup.OutputDescText = Kit.CentredLine(output, 400, 48, 760, TextLook.Reading(31).Soft);
        popup.OutputText = Kit.Label(output, 20, 64, 350, 80, TextLook.Bold(42));
        Kit.Icon(output, 400, 104, 56, "icon_arrow_right").Colour = s_arrow;
        popup.OutputAfterText = Kit.Label(output, 430, 64, 350, 80, TextLook.Bold(48) with { Colour = KitColours.Gain });
        popup.LimitBreakButton = Kit.Button(panel, 220, 836, 440, 156, "LevelCapPurchase", ButtonState.CTA);
        popup.LimitBreakButton.ShowsBalance = true;
        return popup;
    }

    public static NewIdleGeneratorPopup AddNewCat(SceneObject canvas, GeneratorsScreen screen)
    {
        var (popup, panel) = NestedPopup.CreateOnPanel<NewIdleGeneratorPopup>(canvas, 100, 450, 880, 984, "NewFan", canClose: false);
        popup.GeneratorsSceneScreen = screen;
        Kit.Rays(panel, 440, 410, 700);
        Kit.Glow(panel, 90, 60, 700, 700);
        popup.CatPortrait = CatVisualSetupUI.Create("Cat", panel);
        popup.CatPortrait.Rect.PlaceFromTop(230, 178, 420, 490);
        popup.CatPortrait.Object.Add<ClipPlayer>().AddClips(CatMovements.Clips.All);
        popup.SubHeaderText = Kit.CentredLine(panel, 440, 136, 780, TextLook.Bold(56));
        popup.GeneratorDescriptionText = Kit.Label(panel, 60, 650, 760, 110, TextLook.Reading(36));
        popup.Speech = Kit.Speech(popup.GeneratorDescriptionText);
        popup.ContinueButton = Kit.Button(panel, 240, 808, 400, 132, "Hello", ButtonState.CTA);
        popup.ContinueButton.PrimaryText!.MaxSize = TextLook.Button;
        Kit.Teach(popup.ContinueButton, "NewFriendHello");
        return popup;
    }

    private static IdleGeneratorBuffUI NewTrick(SceneObject list)
    {
        var row = Kit.Card(list, 0, 0, 904, 134);
        row.SetActive(false);
        var trick = row.Add<IdleGeneratorBuffUI>();
        trick.Highlight = Kit.Card(row, 0, 0, 904, 134, "card_gold");
        Kit.Shimmer(trick.Highlight.Get<Image>()!);
        var plate = Kit.Piece(row, 14, 17, 92, 92, "price_plate").Object;
        trick.Icon = Kit.Icon(plate, 46, 46, 76, "icon_donut");
        trick.DescriptionText = Kit.Line(row, 126, 75, 470, TextLook.Bold(32));
        trick.DescriptionNextLevelText = Kit.Line(row, 126, 112, 470, TextLook.Reading(27).Soft);
        trick.LevelText = Kit.Line(row, 700, 75, 180, TextLook.Bold(30).Soft, alignment: Alignment.UpperRight);
        trick.UnlockLevelText = Kit.Line(row, 560, 75, 318, TextLook.Bold(30), alignment: Alignment.UpperRight);
        trick.Button = Kit.Button(row, 608, 2, 284, 124, state: ButtonState.CTA);
        trick.NewNotificationHandler = Kit.Badges(row, 840, 8);
        return trick;
    }
}
