using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

public sealed class InboxScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<InboxScreen>(SceneName.Inbox, canvas);
        screen.IsClosable = true;
        AddList(canvas, screen);
        AddEmptyBox(canvas, screen);
        screen.Page = LetterPage.Create(canvas);
    }

    private static void AddList(SceneObject canvas, InboxScreen screen)
    {
        var pieces = Kit.Popup(canvas, 80, 430, 920, 1190, "");
        screen.List = pieces.Root;
        pieces.Header.Object.Parent!.Rect.PlaceFromTop(380, -62, 420, 124);
        LocalizationUtil.SetText(pieces.Header, "InboxHeader");

        // Behind the panel, with the paws on its edge.
        var cat = PostCat.Seat(pieces.Root, 262, 584, 312);
        cat.Get<ClipPlayer>()!.Play(CatClips.Blink, layer: 1);
        cat.Object.SiblingIndex = pieces.Panel.SiblingIndex;
        foreach (var x in new[] { 121f, 243f })
            Kit.Picture(pieces.Panel, x - 26, -24, 52, 56, "ui/own_paw");

        var view = Kit.List(pieces.Panel, 0, 84, 920, 896);
        Kit.SoftEdges(view.Object);
        var grid = screen.ScrollGrid = Kit.Grid(view, 1, new Vector2(0, 16));
        (grid.PaddingLeft, grid.PaddingTop, grid.PaddingBottom) = (40, 14, 30);
        var templates = Kit.Area(pieces.Panel, 0, 0, 920, 200, "Templates");
        templates.SetActive(false);
        screen.RowTemplate = LetterRow.Create(templates);
        SoftMaskable.AddTo(templates);
        screen.ReadAllButton = Kit.Button(pieces.Panel, 270, 1004, 380, 128, "InboxReadAll");
    }

    private static void AddEmptyBox(SceneObject canvas, InboxScreen screen)
    {
        var pieces = Kit.Popup(canvas, 80, 470, 920, 820, "InboxHeader");
        pieces.Root.SetActive(false);
        screen.Empty = pieces.Root;
        var view = MeadowPicture.Add(pieces.Panel, 40, 92, 840, 470);
        Kit.Picture(view, 60, 34, 380, 420, "ui/mailbox");
        PostCat.Seat(view, 600, 440, 300, CatClips.Sleep);
        Kit.Icon(view, 730, 90, 96, "icon_sleep");
        Kit.CentredLine(pieces.Panel, 460, 636, 840, TextLook.Bold(48), "InboxEmptyHeader");
        Kit.CentredLine(pieces.Panel, 460, 690, 840, TextLook.Reading(34).Soft, "InboxEmptyDesc");
    }
}
