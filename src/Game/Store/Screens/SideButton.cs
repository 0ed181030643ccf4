using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>A button for the columns beside the table, with a picture and the time until it goes.</summary>
internal static class SideButton
{
    public const float Size = 140;

    public static UberButton Create(SceneObject home, string name, Image? picture, string pill, out GameText time)
    {
        var button = Kit.PictureButton(home, 0, 0, Size, Size, name);
        var look = button.ScaleParent!;
        Kit.Icon(look, Size / 2, Size / 2, Size, "side_button");
        picture?.Object.SetParent(look, keepWorldPlace: false);
        var ground = Kit.Piece(look, -4, 104, Size + 8, 48, pill).Object;
        time = Kit.PillText(ground, pill == "pill_dark" ? TextLook.White(27, KitColours.OnBar) : TextLook.Bold(27));
        return button;
    }
}
